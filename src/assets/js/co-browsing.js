/* Each deployment puts the loader of its co-browsing service here. */
