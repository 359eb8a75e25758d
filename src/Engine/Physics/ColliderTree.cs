using System.Numerics;
using Jitter2.Collision;
using Jitter2.DataStructures;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>All colliders that are switched on, found by place. A move counts from the next question on.</summary>
internal sealed class ColliderTree
{
    private readonly DynamicTree tree = new((_, _) => false);
    private readonly List<Entry> moved = [];
    private readonly List<Collider> found = [];
    private int newest;

    public void Add(Collider collider)
    {
        var entry = new Entry(this, collider, ++newest);
        collider.Entry = entry;
        collider.Transform.BecameStale += entry.MarkMoved;
        entry.MarkMoved();
    }

    public void Remove(Collider collider)
    {
        if (collider.Entry is not { } entry)
        {
            return;
        }

        collider.Entry = null;
        collider.Transform.BecameStale -= entry.MarkMoved;
        entry.Leave();
    }

    /// <summary>All colliders whose boxes touch this one. The list is used anew by the next call.</summary>
    public List<Collider> Find(Bounds box)
    {
        Refresh();
        found.Clear();
        var sink = new Sink(found);
        tree.Query(ref sink, new JBoundingBox(box.Min, box.Max));
        return found;
    }

    /// <summary>Takes over all transforms as they are now.</summary>
    public void Refresh()
    {
        foreach (Entry entry in moved)
        {
            entry.Refresh();
        }

        moved.Clear();
    }

    private readonly struct Sink(List<Collider> found) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy proxy)
        {
            Collider collider = ((Entry)proxy).Collider;
            if (!collider.IsDestroyed)
            {
                found.Add(collider);
            }
        }
    }

    /// <summary>A collider's place in the tree.</summary>
    internal sealed class Entry(ColliderTree owner, Collider collider, int number) : IDynamicTreeProxy
    {
        private bool isMoved;
        private bool isInTree;

        public Collider Collider => collider;

        /// <summary>Grows with each collider that comes, so that order never depends on memory.</summary>
        public int Number => number;

        int IDynamicTreeProxy.NodePtr { get; set; }

        int IPartitionedSetIndex.SetIndex { get; set; }

        JVector IDynamicTreeProxy.Velocity => JVector.Zero;

        JBoundingBox IDynamicTreeProxy.WorldBoundingBox
        {
            get
            {
                Bounds bounds = collider.Bounds;
                return new JBoundingBox(bounds.Min, bounds.Max);
            }
        }

        public void MarkMoved()
        {
            if (!isMoved)
            {
                isMoved = true;
                owner.moved.Add(this);
            }
        }

        public void Refresh()
        {
            isMoved = false;
            if (collider.Entry != this)
            {
                return;
            }

            collider.Refit();
            if (collider.IsAbsent)
            {
                Leave();
            }
            else if (isInTree)
            {
                owner.tree.Update(this);
            }
            else
            {
                isInTree = true;
                owner.tree.AddProxy(this, active: false);
            }
        }

        public void Leave()
        {
            if (isInTree)
            {
                isInTree = false;
                owner.tree.RemoveProxy(this);
            }
        }
    }
}
