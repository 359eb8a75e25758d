using System.Numerics;
using Bravonauts.Casting;
using R3;

/// <summary>What others may know of a cable car.</summary>
public interface IGondola
{
    /// <summary>Where a rider stands in it.</summary>
    Vector3 ActorPosition { get; }

    ObservableValue<IActor?> HeldActor { get; }

    ReadOnlyObservableValue<bool> IsGondolaEmpty { get; }

    /// <summary>It stands at its station.</summary>
    ReadOnlyObservableValue<bool> IsDocked { get; }
}

/// <summary>The cabin of a cable car. It holds one rider and goes where it is sent.</summary>
public sealed class Gondola : Component, IGondola
{
    [Required] public Transform? gondolaPeg;

    private readonly ObservableValue<bool> isDocked = new(true);

    public Vector3 ActorPosition => gondolaPeg!.Position;

    public ObservableValue<IActor?> HeldActor { get; } = new();

    public ReadOnlyObservableValue<bool> IsGondolaEmpty => field ??= HeldActor.Select(static held => held == null).ToValue(this);

    public ReadOnlyObservableValue<bool> IsDocked => isDocked;

    public void AddActor(IActor? actor) => HeldActor.Value = actor;

    public void RemoveActor(IActor actor) => HeldActor.Value = null;

    public void SetPosition(Vector3 newPosition) => Transform.Position = newPosition;

    public void SetDocked(bool isDocked) => this.isDocked.Value = isDocked;

    /// <param name="speed">Units a second.</param>
    public Observable<Unit> MoveOnPath(Vector3[] path, float speed, Ease ease) => Cold.Defer(() =>
        Transform.MoveAlong(path, speed, PathType.CatmullRom).SpeedBased().Ease(ease).ToObservable().AsUnitObservable());
}
