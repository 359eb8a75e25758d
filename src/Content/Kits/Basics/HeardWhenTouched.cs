using System.Numerics;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>For what answers in a way of its own that takes a moment, or only now and then: the touch itself is heard at once.</summary>
public sealed class HeardWhenTouched : Component, IPointerDownHandler
{
    public string soundGroup = "sfx_tap";

    /// <summary>As a share of its size. For what would stand there as if nobody had touched it.</summary>
    public Vector3 squash;

    public void OnPointerDown(PointerData data)
    {
        Transform.PlaySound(soundGroup);
        if (squash != default)
        {
            Transform.Spring(squash);
        }
    }
}
