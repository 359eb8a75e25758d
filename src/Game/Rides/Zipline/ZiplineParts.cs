using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Rides;

/// <summary>Where a wire is fixed.</summary>
[Authored]
public sealed class WireEnd
{
    public Transform? wireEndLocation;

    /// <summary>If this is the higher end, who is tapped in here rides.</summary>
    public MonoArea? startingArea;

    public Vector3 Position => wireEndLocation!.Position;

    public MonoArea StartingArea => startingArea!;
}

/// <summary>A part of the wire that a finger can feel.</summary>
[Authored]
public sealed class TouchColliderMapping
{
    public TouchInputComponent? touchComponent;

    /// <summary>Says where it was touched.</summary>
    public Collider? tapCollider;

    public Observable<(Collider TapCollider, PointerData Pointer)> PointerClick =>
        field ??= touchComponent!.OnPointerClick.Select(pointer => (tapCollider!, pointer));
}
