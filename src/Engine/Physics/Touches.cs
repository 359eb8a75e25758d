/*
 * Keeps the list of touching pairs from one physics step to the next and turns the differences
 * into enter, stay and exit news. Step follows up the pairs it has, then searches around what
 * moved for new ones, and only then tells anybody, so listeners run when both passes are over. A
 * pair is told from either side: to the collider's streams, to the components on its object and to
 * those on its body's object. A pair that has lost one side is dropped without an exit.
 */
using System.Numerics;

namespace Engine;

/// <summary>Knows which colliders touch each other, and tells both when that begins, goes on and ends.</summary>
internal sealed class Touches(ColliderTree colliders, LayerMatrix collisions)
{
    /// <summary>Solid things that rest on each other stay this near.</summary>
    private const float Margin = 0.005f;

    private readonly List<Touch> touches = [];
    /// <summary>
    /// Holds the keys of the pairs in touches, and both must change together: a key left behind
    /// would keep its pair from being found again, a missing one would let it be added twice.
    /// </summary>
    private readonly HashSet<(int, int)> known = [];
    private readonly List<(Touch Touch, TouchChange Change)> news = [];
    private int step;

    public void Step()
    {
        step++;
        colliders.Refresh();
        // Old pairs go first. After the search, a pair just found would get an enter and a stay in
        // one step, and ended pairs would still block their keys.
        FollowUp();
        LookAround();
        foreach ((Touch touch, TouchChange change) in news)
        {
            Tell(touch, touch.A.Collider, touch.B.Collider, change);
            Tell(touch, touch.B.Collider, touch.A.Collider, change);
        }

        news.Clear();
    }

    private static void Tell(in Touch touch, Collider own, Collider other, TouchChange change)
    {
        // An earlier listener may have ended one of the two since the news was gathered.
        if (!touch.IsThere)
        {
            return;
        }

        if (touch.IsTrigger)
        {
            own.Streams?.Trigger.Tell(change, other);
        }
        else
        {
            own.Streams?.Contact.Tell(change, new Contact(own, other));
        }

        TellListeners(own.SceneObject, touch, own, other, change);
        // A body on the collider's own object was served by the call above; its components must
        // not hear the same news twice.
        if (own.Body is { } body && body.SceneObject != own.SceneObject)
        {
            TellListeners(body.SceneObject, touch, own, other, change);
        }
    }

    private static void TellListeners(SceneObject host, in Touch touch, Collider own, Collider other, TouchChange change)
    {
        IReadOnlyList<Component> components = host.Components;
        // The count is taken once, so a component that a listener appends meanwhile does not hear
        // this news.
        for (int i = 0, count = components.Count; i < count; i++)
        {
            // Any listener may end one of the two, or the next listener. Who was switched off and on again will be met anew.
            if (!touch.IsThere)
            {
                return;
            }

            Component component = components[i];
            if (component.IsDestroyed || !component.IsAwake)
            {
                continue;
            }

            try
            {
                if (touch.IsTrigger)
                {
                    TellTrigger(component, other, change);
                }
                else
                {
                    TellContact(component, own, other, change);
                }
            }
            catch (Exception exception)
            {
                Log.Exception(exception, component);
            }
        }
    }

    private static void TellTrigger(Component component, Collider other, TouchChange change)
    {
        if (component is not ITriggerListener listener)
        {
            return;
        }

        switch (change)
        {
            case TouchChange.Enter:
                listener.OnTriggerEnter(other);
                break;
            case TouchChange.Stay:
                listener.OnTriggerStay(other);
                break;
            default:
                listener.OnTriggerExit(other);
                break;
        }
    }

    private static void TellContact(Component component, Collider own, Collider other, TouchChange change)
    {
        if (component is not IContactListener listener)
        {
            return;
        }

        switch (change)
        {
            case TouchChange.Enter:
                listener.OnContactEnter(new Contact(own, other));
                break;
            case TouchChange.Stay:
                listener.OnContactStay(new Contact(own, other));
                break;
            default:
                listener.OnContactExit(new Contact(own, other));
                break;
        }
    }

    /// <summary>What touched in the last step and still does, or no longer.</summary>
    private void FollowUp()
    {
        int kept = 0;
        for (int i = 0; i < touches.Count; i++)
        {
            Touch touch = touches[i];
            if (!touch.IsThere)
            {
                known.Remove(touch.Key);
                continue;
            }

            // Without a new shape version the pair lasts untested. Otherwise it must be of the
            // kind it began as and touch where it is now. If a solid pair has become a trigger
            // pair, the old touch exits and frees its key, so LookAround can enter the new kind in
            // the same step.
            bool lasts = !touch.HasMoved || touch.IsTrigger == IsTrigger(touch.A, touch.B) && DoTouch(touch.A, touch.B, isOnWay: false);
            news.Add((touch, lasts ? TouchChange.Stay : TouchChange.Exit));
            if (lasts)
            {
                // kept never runs ahead of i, so packing the list in place overwrites nothing that
                // is still to be read.
                touches[kept++] = touch.Renewed();
            }
            else
            {
                known.Remove(touch.Key);
            }
        }

        touches.RemoveRange(kept, touches.Count - kept);
    }

    /// <summary>New touches can only come where something moved.</summary>
    private void LookAround()
    {
        foreach (ColliderTree.Entry entry in colliders.All)
        {
            if (!entry.TakeMove(step))
            {
                continue;
            }

            Bounds around = entry.Collider.Bounds;
            // The bounds are those at the end of the move, so the box is swept backwards over the
            // way just covered.
            foreach (Collider found in entry.Way == Vector3.Zero ? colliders.Find(around) : colliders.Find(new SweptBox(around, -entry.Way)))
            {
                ColliderTree.Entry other = found.Entry!;
                // A second look is spared only if this entry has no way: the other's search need
                // not have covered the path of this one.
                bool wasLookedAt = other.LastStep == step && entry.Way == Vector3.Zero;
                if (other != entry && !wasLookedAt && !known.Contains(Touch.KeyOf(entry, other)) && DoTouch(entry, other, isOnWay: true))
                {
                    var touch = new Touch(entry, other, IsTrigger(entry, other));
                    known.Add(touch.Key);
                    touches.Add(touch);
                    news.Add((touch, TouchChange.Enter));
                }
            }
        }
    }

    private bool DoTouch(ColliderTree.Entry a, ColliderTree.Entry b, bool isOnWay)
    {
        if (a.Collider.IsAbsent || b.Collider.IsAbsent || a.IsOneWith(b) || !collisions[a.Collider.SceneObject.Layer, b.Collider.SceneObject.Layer])
        {
            return false;
        }

        if (IsTrigger(a, b))
        {
            return a.Collider.Touches(b.Collider, 0) || isOnWay && (MeetsOnWay(a, b) || MeetsOnWay(b, a));
        }

        // Solid pairs get the margin but no look along the way, and two that physics does not move
        // make no contact, however deep they overlap.
        return (a.IsMovedByPhysics || b.IsMovedByPhysics) && a.Collider.Touches(b.Collider, Margin);
    }

    private static bool IsTrigger(ColliderTree.Entry a, ColliderTree.Entry b) => a.Collider.IsTrigger || b.Collider.IsTrigger;

    /// <summary>
    /// Sets the shape back to where its way began and casts it along that. A way of (3, 0, 4) means
    /// 5 units toward (0.6, 0, 0.8). The test for zero comes first, since such a way has no
    /// direction to normalize.
    /// </summary>
    private static bool MeetsOnWay(ColliderTree.Entry fast, ColliderTree.Entry other) =>
        fast.Way != Vector3.Zero
        && fast.Collider is SolidCollider shot
        && other.Collider.Cast(shot.Solid.Moved(-fast.Way), Vector3.Normalize(fast.Way), fast.Way.Length(), out _);

    private readonly record struct Touch(ColliderTree.Entry A, ColliderTree.Entry B, bool IsTrigger)
    {
        // A shot that met the other on its way may be past it already: the next step has to look again.
        private int VersionA { get; init; } = -1;

        private int VersionB { get; init; } = -1;

        public (int, int) Key => KeyOf(A, B);

        public bool IsThere => A.IsThere && B.IsThere;

        public bool HasMoved => A.Collider.ShapeVersion != VersionA || B.Collider.ShapeVersion != VersionB;

        /// <summary>
        /// The smaller number leads, so 7 with 3 and 3 with 7 both give (3, 7).
        /// </summary>
        public static (int, int) KeyOf(ColliderTree.Entry a, ColliderTree.Entry b) =>
            a.Number < b.Number ? (a.Number, b.Number) : (b.Number, a.Number);

        public Touch Renewed() => this with { VersionA = A.Collider.ShapeVersion, VersionB = B.Collider.ShapeVersion };
    }
}
