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
    private readonly List<Entry> all = [];
    private readonly Stack<int> waiting = [];
    private int newest;

    /// <summary>In the order in which they came, those that are absent for the time included.</summary>
    public List<Entry> All => all;

    public void Add(Collider collider)
    {
        var entry = new Entry(this, collider, ++newest);
        all.Add(entry);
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
        all.RemoveAt(all.BinarySearch(entry));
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

    /// <summary>As <see cref="Find(Bounds)"/>, for those that may lie in the way.</summary>
    public List<Collider> Find(in SweptBox way)
    {
        Refresh();
        found.Clear();
        waiting.Clear();
        if (tree.Root != DynamicTree.NullNode)
        {
            waiting.Push(tree.Root);
        }

        ReadOnlySpan<DynamicTree.Node> nodes = tree.Nodes;
        while (waiting.TryPop(out int at))
        {
            ref readonly DynamicTree.Node node = ref nodes[at];
            if (!way.Meets(node.ExpandedBox.Min, node.ExpandedBox.Max))
            {
                continue;
            }

            if (node.IsLeaf)
            {
                new Sink(found).Add(node.Proxy!);
                continue;
            }

            waiting.Push(node.Left);
            waiting.Push(node.Right);
        }

        return found;
    }

    /// <summary>Keeps no answer of the past.</summary>
    public void Forget() => found.Clear();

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
    internal sealed class Entry(ColliderTree owner, Collider collider, int number) : IDynamicTreeProxy, IComparable<Entry>
    {
        private bool isMoved;
        private bool isInTree;
        private int knownVersion = -1;
        private Vector3 lastCenter;
        private Body? body;

        public Collider Collider => collider;

        /// <summary>Grows with each collider that comes, so that order never depends on memory.</summary>
        public int Number => number;

        /// <summary>Neither switched off since nor destroyed.</summary>
        public bool IsThere => collider.Entry == this && !collider.IsDestroyed;

        public bool IsSolid => IsThere && !collider.IsTrigger && !collider.IsAbsent;

        public bool IsMovedByPhysics => body is { IsMovedByPhysics: true };

        /// <summary>The body that carried it when it was last looked at.</summary>
        public Body? Body => body;

        /// <summary>Its counterpart in the simulation while physics does not move it.</summary>
        public Obstacle? Obstacle { get; set; }

        /// <summary>What it is part of while physics moves it.</summary>
        public BodyMover? Mover { get; set; }

        /// <summary>The physics step in which it last had moved.</summary>
        public int LastStep { get; private set; }

        /// <summary>Where a fast thing came from since the last step.</summary>
        public Vector3 Way { get; private set; }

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

        public int CompareTo(Entry? other) => number.CompareTo(other?.Number ?? 0);

        public void MarkMoved()
        {
            if (!isMoved)
            {
                isMoved = true;
                owner.moved.Add(this);
            }
        }

        /// <summary>Parts of one thing don't touch each other.</summary>
        public bool IsOneWith(Entry other) =>
            body != null || other.body != null ? body == other.body : collider.SceneObject == other.Collider.SceneObject;

        /// <summary>Whether it has moved or changed since the last step in which it was asked.</summary>
        public bool TakeMove(int step)
        {
            if (knownVersion == collider.ShapeVersion || !isInTree)
            {
                Way = Vector3.Zero;
                return false;
            }

            Vector3 center = collider.Bounds.Center;
            Way = collider.isFast && knownVersion >= 0 ? center - lastCenter : Vector3.Zero;
            lastCenter = center;
            knownVersion = collider.ShapeVersion;
            LastStep = step;
            return true;
        }

        public void Refresh()
        {
            isMoved = false;
            if (collider.Entry != this)
            {
                return;
            }

            body = collider.Body;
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
