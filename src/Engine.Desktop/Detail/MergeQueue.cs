namespace Engine.Desktop;

/// <summary>For each point the neighbour into which it would best be merged, the merge that will be missed least first.</summary>
internal sealed class MergeQueue : IDisposable
{
    private readonly WorkRoom<int> targets = new();
    private readonly WorkRoom<float> missed = new();

    /// <summary>The points in line. Each misses no less than the one at half its place.</summary>
    private readonly WorkRoom<int> line = new();
    private readonly WorkRoom<int> placeOf = new();
    private int count;

    /// <summary>Begins anew.</summary>
    public void Clear(int points)
    {
        targets.Take(points);
        missed.Take(points);
        line.Take(points);
        placeOf.Take(points).Fill(-1);
        count = 0;
    }

    public void Dispose()
    {
        targets.Dispose();
        missed.Dispose();
        line.Dispose();
        placeOf.Dispose();
    }

    /// <summary>Into which point this one is to be merged, or −1.</summary>
    public int TargetOf(int point) => placeOf[point] < 0 ? -1 : targets[point];

    /// <summary>Counts if the point has nothing better yet. Of two that are as good, the lower number is.</summary>
    public void Offer(int from, int to, float miss)
    {
        int place = placeOf[from];
        if (place < 0)
        {
            place = count++;
        }
        else if ((missed[from], targets[from]).CompareTo((miss, to)) <= 0)
        {
            return;
        }

        (targets[from], missed[from]) = (to, miss);
        Rise(from, place);
    }

    public void Remove(int point)
    {
        int place = placeOf[point];
        if (place < 0)
        {
            return;
        }

        placeOf[point] = -1;
        int last = line[--count];
        if (last != point)
        {
            Rise(last, place);
            Sink(last, placeOf[last]);
        }
    }

    /// <summary>Takes the first merge if it misses no more than this.</summary>
    public bool TryTake(float most, out int from, out int to, out float miss)
    {
        (from, to, miss) = (-1, -1, 0);
        if (count == 0 || missed[line[0]] > most)
        {
            return false;
        }

        from = line[0];
        (to, miss) = (targets[from], missed[from]);
        Remove(from);
        return true;
    }

    private void Rise(int point, int place)
    {
        for (int above = (place - 1) / 2; place > 0 && missed[line[above]] > missed[point]; above = (place - 1) / 2)
        {
            Put(line[above], place);
            place = above;
        }

        Put(point, place);
    }

    private void Sink(int point, int place)
    {
        for (int below = 2 * place + 1; below < count; below = 2 * place + 1)
        {
            if (below + 1 < count && missed[line[below + 1]] < missed[line[below]])
            {
                below++;
            }

            if (missed[line[below]] >= missed[point])
            {
                break;
            }

            Put(line[below], place);
            place = below;
        }

        Put(point, place);
    }

    private void Put(int point, int place)
    {
        line[place] = point;
        placeOf[point] = place;
    }
}
