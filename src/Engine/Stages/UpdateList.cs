namespace Engine;

/// <summary>
/// Components in the order of their kind, then of their coming. Adding and removing cost nothing to speak of,
/// also while the list runs: a component that comes during a run waits for the next one.
/// </summary>
internal sealed class UpdateList(Func<Component, int> orderOf, Action<Component> call)
{
    private readonly List<Group> groups = [];

    /// <param name="place">Remembers where the component is; 0 is nowhere.</param>
    public void Add(Component component, ref int place)
    {
        if (place == 0)
        {
            place = GroupOf(orderOf(component)).Add(component) + 1;
        }
    }

    public void Remove(Component component, ref int place)
    {
        if (place > 0)
        {
            GroupOf(orderOf(component)).Remove(component, place - 1);
            place = 0;
        }
    }

    public void Run()
    {
        // An update may bring the first component of an order, which moves the groups after it.
        for (int i = 0; i < groups.Count; i++)
        {
            Group group = groups[i];
            group.Run(call);
            i = groups.IndexOf(group, i);
        }
    }

    private Group GroupOf(int order)
    {
        int at = 0;
        while (at < groups.Count && groups[at].Order < order)
        {
            at++;
        }

        if (at == groups.Count || groups[at].Order != order)
        {
            groups.Insert(at, new Group(order));
        }

        return groups[at];
    }

    private sealed class Group(int order)
    {
        private readonly List<Component?> members = [];
        private int gaps;
        private bool isRunning;

        public int Order => order;

        public int Add(Component component)
        {
            members.Add(component);
            return members.Count - 1;
        }

        public void Remove(Component component, int index)
        {
            // Packing moves members: the index is a first guess, right unless the list was packed since.
            int at = index < members.Count && members[index] == component ? index : members.IndexOf(component);
            if (at >= 0)
            {
                members[at] = null;
                gaps++;
            }
        }

        public void Run(Action<Component> call)
        {
            if (isRunning)
            {
                return;
            }

            isRunning = true;
            for (int i = 0, count = members.Count; i < count; i++)
            {
                Component? member = members[i];
                if (member == null || !member.IsReadyForUpdates)
                {
                    continue;
                }

                try
                {
                    call(member);
                }
                catch (Exception exception)
                {
                    Log.Exception(exception, member);
                }
            }

            isRunning = false;
            if (gaps > 32 && gaps > members.Count / 2)
            {
                members.RemoveAll(member => member == null);
                gaps = 0;
            }
        }
    }
}
