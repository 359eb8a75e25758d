/*
 * Sorts a list of components in place by going through its distinct keys from lowest to highest
 * and, for each, copying the components that have it in list order.
 */
namespace Engine;

internal static class Ordering
{
    [ThreadStatic]
    private static List<Component>? spare;

    /// <summary>Sorts by a key that has few values, keeping the order of equals, and without garbage.</summary>
    public static void SortStable(List<Component> list, Func<Component, int> keyOf)
    {
        if (IsInOrder(list, keyOf))
        {
            return;
        }

        // The spare is taken away while in use: a sort begun inside keyOf gets a list of its own,
        // and one that keyOf breaks off leaves no half-filled spare behind.
        List<Component> sorted = spare ?? [];
        spare = null;
        // Keys 5, 0, 5 give 0, then 5, then null, so each distinct key costs two walks of the
        // list.
        for (int? key = Next(list, keyOf, null); key != null; key = Next(list, keyOf, key))
        {
            foreach (Component component in list)
            {
                if (keyOf(component) == key)
                {
                    sorted.Add(component);
                }
            }
        }

        list.Clear();
        list.AddRange(sorted);
        // Emptied at once, so that the spare keeps no component alive.
        sorted.Clear();
        spare = sorted;
    }

    private static bool IsInOrder(List<Component> list, Func<Component, int> keyOf)
    {
        for (int i = 1; i < list.Count; i++)
        {
            if (keyOf(list[i]) < keyOf(list[i - 1]))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>The lowest key above the last one.</summary>
    private static int? Next(List<Component> list, Func<Component, int> keyOf, int? last)
    {
        int? next = null;
        foreach (Component component in list)
        {
            int key = keyOf(component);
            if ((last == null || key > last) && (next == null || key < next))
            {
                next = key;
            }
        }

        return next;
    }
}
