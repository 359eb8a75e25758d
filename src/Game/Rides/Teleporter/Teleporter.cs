using Bravonauts.Areas;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Rides;

/// <summary>One pad.</summary>
[Authored]
public sealed class Teleporter
{
    public TouchInputComponent? touchInputComponent;
    public MonoSnapPeg? snapPeg;
    public ParticleSystem? teleportParticles;

    /// <summary>Who is in here can be called onto the pad.</summary>
    public MonoArea? entranceArea;

    private ReadOnlyObservableValue<bool>? isEmpty;

    public MonoSnapPeg SnapPeg => snapPeg!;

    public ParticleSystem? TeleportParticles => teleportParticles;

    /// <summary>Nobody is on the pad.</summary>
    public ReadOnlyObservableValue<bool> IsEmpty => isEmpty ??= SnapPeg.PeggedActors.Select(static actor => !actor.Exists()).ToValue(SnapPeg);

    /// <summary>Yields the pad at each tap.</summary>
    public Observable<Teleporter> TappedStream => touchInputComponent!.OnPointerClick.Select(_ => this);

    public bool IsInRange(IActor actor) => entranceArea!.ContainedActors.Contains(actor);
}

/// <summary>Two pads; each leads to the other.</summary>
[Authored]
public sealed class LinkedTeleporters
{
    public Teleporter teleporterA = new();
    public Teleporter teleporterB = new();

    public Teleporter TeleporterA => teleporterA;

    public Teleporter TeleporterB => teleporterB;

    public (Teleporter Entrance, Teleporter Exit)[] GetLinkedTeleportersAsArray() => [(teleporterA, teleporterB), (teleporterB, teleporterA)];
}
