/*
 * Builds the performers, the animator controller and the helpers that the behaviour tests share.
 * AddPerformer puts a model, a hand peg and the usual components on an actor, and Give then adds a
 * behaviour from an asset and returns it. One controller, built once, serves all performers; its
 * state hooks carry the same identifiers as the triggers declared here, and this is how a request
 * is matched with the state it starts.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Hands;
using Bravonauts.Tests.Casting;
using R3;

namespace Bravonauts.Tests.Behaviours;

/// <summary>A play-set whose characters have a voice, an animator and a right hand, and get behaviours from assets.</summary>
public abstract class BehaviourTest : CastingTest
{
    protected static readonly AnimatorStateId Acting = new() { Name = "Act" };
    protected static readonly AnimatorStateId Walking = new() { Name = "Walk" };

    /// <summary>Lasts a second.</summary>
    protected static readonly AnimationTriggerVo Act = new() { animatorStateId = Acting, startTrigger = "Act", stopTrigger = "StopAct" };

    /// <summary>
    /// Names triggers that BuildController does not declare, so a request with it cannot start,
    /// although the state identifier is a known one.
    /// </summary>
    protected static readonly AnimationTriggerVo Unknown = new() { animatorStateId = Acting, startTrigger = "Fly", stopTrigger = "StopFly" };

    /// <summary>
    /// Static fields are set from top to bottom, so the identifiers above exist before the
    /// controller is built.
    /// </summary>
    private static readonly AnimatorController Controller = BuildController();

    protected Trait InAir { get; } = new() { Name = "InAir" };

    protected Trait Falling { get; } = new() { Name = "Falling" };

    protected Trait Hand { get; } = new() { Name = "Hand" };

    /// <summary>
    /// Needs an actor with a Voice, as AddPerformer makes it; any other actor fails here.
    /// </summary>
    protected static List<string> Heard(IActor actor) => actor.GetActorComponent<Voice>()!.Played;

    /// <summary>Each sound of this group, or of the custom event of this name, from now on.</summary>
    protected List<PlayingSound> Listen(string name)
    {
        // Clip, group and event all bear the same name, so playing either the group or the event
        // starts this one silent clip of a second. The returned list goes on filling after the
        // method has returned.
        var sounds = new SoundBank();
        sounds.Add(AudioClip.FromSamples(name, new float[48000], 48000));
        sounds.groups[name] = new SoundGroupData { clips = [name] };
        sounds.events[name] = [new PlaySound { group = name }];
        Stage.Get<SoundSystem>().Add(sounds);
        List<PlayingSound> heard = [];
        Stage.Get<SoundSystem>().Started.Where(sound => sound.Clip.Name == name).Subscribe(heard.Add);
        return heard;
    }

    /// <summary>The actor's behaviour from this asset, by the kind under which others find it.</summary>
    protected T Give<T>(IActor actor, BehaviourSo asset) where T : class, IActorBehaviour
    {
        asset.AddActorBehaviour(actor, PlaySet.Container);
        // Takes the last behaviour of this kind, which is the one just added, so an actor may be
        // given several.
        return actor.GetActorBehaviours<T>()[^1];
    }

    protected MonoActor AddPerformer(string name, Vector3 place, params Trait[] traits) => AddPerformer(name, place, _ => { }, traits);

    protected MonoActor AddPerformer(string name, Vector3 place, Action<SceneObject> author, params Trait[] traits) =>
        AddActor(name, place, performer =>
    {
        // The animator sits on a child, so tests reach it through AnimatorComponent or
        // PrefabReferences and not on the performer itself.
        var model = new SceneObject("Model", performer.Transform);
        Animator animator = model.Add<Animator>(it => it.controller = Controller);
        MonoSnapPeg hand = new SceneObject("Hand", performer.Transform).Add<MonoSnapPeg>();
        hand.Transform.LocalPosition = new Vector3(0.5f, 0.8f, 0);
        performer.Add<PrefabReferences>(parts => parts.Animator = animator);
        performer.Add<AnimatorComponent>();
        performer.Add<Voice>();
        performer.Add<ColliderComponent>();
        performer.Add<NewActorInventoryActivity>(hands => hands.holdSlots.Add(new HoldSlotData { holdSlotId = Hand, snapPeg = hand }));
        // Runs last, so a caller can add to the finished performer or change its components, for
        // instance give the AnimatorComponent a trait map.
        author(performer);
    }, traits);

    private static AnimatorController BuildController()
    {
        AnimatorController controller = new AnimatorController { Name = "Performer" }
            .Floats("walkSpeed", "arm")
            .Bools("isHoldingItem", "isAsleep", "isSeated")
            .Triggers("Act", "StopAct");
        AnimatorLayer body = controller.AddLayer("Body");
        AnimatorState idle = body.AddState("Idle");
        AnimatorState walk = body.AddState("Walk", Clip.Named("Walk", 1).Looping()).Hook(() => new AnimationStateEmitter(Walking));
        AnimatorState act = body.AddState("Act", Clip.Named("Act", 1)).Hook(() => new AnimationStateEmitter(Acting));
        // Speeds above 0.01 walk and speeds below it stand; at exactly 0.01 neither condition
        // holds and the state stays.
        idle.To(walk).WhenAbove("walkSpeed", 0.01f).Over(0);
        walk.To(idle).WhenBelow("walkSpeed", 0.01f).Over(0);
        // Act can begin from any state, not only from Idle. It goes back to Idle on StopAct or, if
        // nobody stops it, at the end of its clip.
        body.AnyTo(act).When("Act").Over(0);
        act.To(idle).When("StopAct").Over(0);
        act.To(idle).AtEnd().Over(0);
        return controller;
    }
}
