namespace Engine;

internal static class Ordering
{
    /// <summary>Sorts by a key that few members differ in, keeping the order of equals, and without garbage.</summary>
    public static void SortStable(List<Component> list, Func<Component, int> keyOf)
    {
        for (int i = 1; i < list.Count; i++)
        {
            Component moving = list[i];
            int key = keyOf(moving);
            int at = i;
            while (at > 0 && keyOf(list[at - 1]) > key)
            {
                list[at] = list[at - 1];
                at--;
            }

            list[at] = moving;
        }
    }
}
