using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Effects;

namespace Bravonauts.Rides;

public enum PipeEnd
{
    None = 0,
    A = 1,
    B = 2,
}

/// <summary>One mouth of a pipe.</summary>
[Authored]
public sealed class PipeEntranceData
{
    public PipeEnd pipeEnd;
    public TouchInputComponent? touchInputComponent;

    /// <summary>Carries the <see cref="IActorSource"/> of those who are sent in without the child, if there is one.</summary>
    public SceneObject? actorSourceObject;

    /// <summary>Who is dropped in here goes in.</summary>
    public MonoArea? releasedDragArea;
    public ParticleSystem? entranceInhaleParticles;

    /// <summary>On while somebody is sucked in.</summary>
    public ParticleForceField? particleForceField;

    private IActorSource? actorSource;

    public PipeEnd PipeEnd => pipeEnd;

    public TouchInputComponent TouchInputComponent => touchInputComponent!;

    public IActorSource? ActorSource => actorSource ??= actorSourceObject.OrNull()?.Get<IActorSource>();

    public MonoArea ReleasedDragArea => releasedDragArea!;

    /// <summary>Whether somebody is dropped in it, or right before it.</summary>
    public bool Takes(IAnchoringComponent dropped, Camera camera)
    {
        var body = HeldBody.Of(dropped, camera);
        return ReleasedDragArea.IsInsideArea(dropped.GetPosition(AnchoringComponent.OwnAnchor))
            || TouchInputComponent.SceneObject.GetAllInChildren<Collider>().Any(part => body.Covers(part, camera));
    }

    public ParticleSystem? EntranceInhaleParticles => entranceInhaleParticles;

    public ParticleForceField? ParticleForceField => particleForceField;
}

/// <summary>What those do who come out.</summary>
[Authored]
public sealed class PipeExitMapping
{
    /// <summary>Where they come out. None: anywhere.</summary>
    public PipeEnd pipeEnd;

    /// <summary>Carries the quest.</summary>
    public SceneObject? exitQuestObject;

    private IActorQuest? exitQuest;

    public PipeEnd PipeEnd => pipeEnd;

    public IActorQuest ExitQuest => exitQuest ??= exitQuestObject!.Get<IActorQuest>()!;
}
