/*
 * Gives a read-only view of a transform's child list, walked by index so that the list may change
 * between steps. It holds the list itself, not a copy. Take it afresh from the transform: the
 * first child added there brings a new list, which an older view doesn't see.
 */
using System.Collections;

namespace Engine;

/// <summary>A transform's children in order. It may change while it is walked: nothing throws, and nothing is allocated.</summary>
public readonly struct TransformChildren(List<Transform> children) : IReadOnlyList<Transform>
{
    public int Count => children.Count;

    public Transform this[int index] => children[index];

    public Enumerator GetEnumerator() => new(children);

    IEnumerator<Transform> IEnumerable<Transform>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(List<Transform> children) : IEnumerator<Transform>
    {
        private int next;

        public Transform Current { get; private set; } = null!;

        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            // Count is read again at each step, so a child added at the end is still reached. If
            // the child at 0 leaves after its visit, its successor slides to 0 and is passed over.
            if (next >= children.Count)
            {
                return false;
            }

            Current = children[next++];
            return true;
        }

        public void Reset() => next = 0;

        public readonly void Dispose() { }
    }
}
