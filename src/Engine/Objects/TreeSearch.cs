namespace Engine;

/// <summary>Looks for components and objects above and below an object.</summary>
public static class TreeSearch
{
    extension(SceneObject start)
    {
        /// <summary>On the nearest ancestor that has one, this object included.</summary>
        public T? GetInParents<T>() where T : class
        {
            for (Transform? at = start.Transform; at != null; at = at.Parent)
            {
                if (at.SceneObject.Get<T>() is { } found)
                {
                    return found;
                }
            }

            return null;
        }

        /// <summary>Depth first, this object included.</summary>
        public T? GetInChildren<T>(bool includeInactive = false) where T : class
        {
            if (!includeInactive && !start.ActiveInHierarchy)
            {
                return null;
            }

            if (start.Get<T>() is { } here)
            {
                return here;
            }

            foreach (Transform child in start.Transform.Children)
            {
                if (child.SceneObject.GetInChildren<T>(includeInactive) is { } found)
                {
                    return found;
                }
            }

            return null;
        }

        public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
        {
            List<T> found = [];
            start.CollectBelow(found, includeInactive);
            return found;
        }

        /// <summary>Adds to a list of the caller's, for code that asks often.</summary>
        public void CollectBelow<T>(List<T> found, bool includeInactive = false) where T : class
        {
            if (!includeInactive && !start.ActiveInHierarchy)
            {
                return;
            }

            start.Collect(found);
            foreach (Transform child in start.Transform.Children)
            {
                child.SceneObject.CollectBelow(found, includeInactive);
            }
        }

        /// <summary>The nearest object of exactly this name below this one, itself included, looked for level by level.</summary>
        public SceneObject? Find(string name)
        {
            Queue<SceneObject> level = new([start]);
            while (level.TryDequeue(out SceneObject? at))
            {
                if (at.Name == name && !at.IsDestroyed)
                {
                    return at;
                }

                foreach (Transform child in at.Transform.Children)
                {
                    level.Enqueue(child.SceneObject);
                }
            }

            return null;
        }
    }
}
