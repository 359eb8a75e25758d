/*
 * Offers a hop as a behaviour of a character, with the work done by a JumpHelper made in OnWake.
 * The shorter Activate overloads fill in sound and power and call the last one. The isActive flag
 * doubles as the stop signal: Stop sets it to false, which ends the hop.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Lets a character hop to a point. Answers once whether it got there.</summary>
public sealed class JumpToBehaviour : Component, IMoveToBehaviour,
    ITargetedEphemeralBehaviour<(Vector3, bool), bool>,
    ITargetedEphemeralBehaviour<(Vector3, bool, float), bool>
{
    public PrefabReferences? prefabReferences;
    public List<ScriptableBehaviourTag> behaviourTags = [];

    /// <summary>How high it hops.</summary>
    public float jumpPower = 1;
    public SoundId? jumpSoundId = SoundIds.Jump;
    public float jumpSoundDelay;

    private readonly ObservableValue<bool> isActive = new();
    private JumpHelper jumpHelper = null!;

    /// <summary>
    /// Built at first use, so tags added to the list later don't show up here.
    /// </summary>
    public IReadOnlySet<IBehaviourTag> Tags => field ??= behaviourTags.ToHashSet<IBehaviourTag>();

    public Observable<bool> Activate(Vector3 target) => Activate((target, true, jumpPower));

    public Observable<bool> Activate((Vector3, bool) target) => Activate((target.Item1, target.Item2, jumpPower));

    public Observable<bool> Activate((Vector3, bool, float) target)
    {
        // Must be true before the hop listens, because a false is what ends it.
        isActive.Value = true;
        return jumpHelper.JumpTo(target.Item1, isActive.Where(static isOn => !isOn).AsUnitObservable(), target.Item3, target.Item2);
    }

    public void Stop() => isActive.Value = false;

    /// <summary>
    /// References set on the component win over those found on the object. The helper keeps the
    /// sound and delay it gets here, while jumpPower is read anew by the shorter overloads.
    /// </summary>
    protected override void OnWake() => jumpHelper = new JumpHelper(
        jumpPower, Get<IAnchoringComponent>()!, (prefabReferences ?? Get<PrefabReferences>())?.Animator,
        Get<ISoundComponent>(), jumpSoundId, jumpSoundDelay);
}
