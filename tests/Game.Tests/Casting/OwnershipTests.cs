/*
 * Checks who owns an actor, how ownership passes on, and what happens to it when the actor is
 * freed or destroyed. Actors without another owner belong to IdleActivity, which gives them the
 * idle trait after a frame and the bored trait after a delay. TryCast asks the present owner
 * through RequestActor, and its answer decides whether the new activity gets the actor. The
 * doubles at the end record offers, hand out a behaviour, or give an actor up only from a chosen
 * urgency.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Casting;

public sealed class OwnershipTests : CastingTest
{
    [Fact]
    public void A_new_actor_is_idle_after_its_first_frame_and_bored_after_a_while()
    {
        MonoActor kippo = AddActor("Kippo_New", Vector3.Zero);
        // The part of the object name from the underscore on does not belong to the actor's name.
        Assert.Equal("Kippo", kippo.Name);
        Assert.False(kippo.Has(Idle));

        Stage.Step();
        Assert.True(kippo.Has(Idle));
        // The bored delay is set to 5 seconds in the base scene, so 5.1 is just past it.
        Stage.Run(5.1f);
        Assert.True(kippo.Has(Bored));
    }

    [Fact]
    public void The_idle_activity_gives_an_actor_up_and_has_cleaned_up_before_the_new_owner_is_told()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Stage.Step();
        var seat = new Ride();
        var told = new List<string>();
        IdleActivity.LostActor.Subscribe(_ => told.Add($"lost, idle {kippo.Has(Idle)}"));

        bool isGranted = Casting.TryCast(kippo, seat, UrgencyLevel.Low, false).Result;
        told.Add("granted");

        Assert.True(isGranted);
        // The trait is read at the moment the loss is announced. The list thus proves that idle
        // was already gone then, and that this came before TryCast returned.
        Assert.Equal(["lost, idle False", "granted"], told);
        Assert.True(Casting.IsOwner(kippo, seat));
    }

    [Fact]
    public void A_refused_request_changes_nothing_and_a_stranger_cannot_free_an_actor()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        // This owner refuses requests below High, so the Normal request of the other ride fails
        // and ownership stays as it was.
        var seat = new Ride { GivesUpFrom = UrgencyLevel.High };
        var other = new Ride();
        Casting.TryCast(kippo, seat, UrgencyLevel.Normal, false);

        Assert.False(Casting.TryCast(kippo, other, UrgencyLevel.Normal, false).Result);
        // Free counts only when it comes from the owner; from anybody else it has no effect.
        Casting.Free(kippo, other);
        Assert.True(Casting.IsOwner(kippo, seat));

        Casting.Free(kippo, seat);
        // Freeing returns the actor to the idle activity, and the idle trait follows with the next
        // frame.
        Stage.Step();
        Assert.Same(IdleActivity, Casting.GetActorOwner(kippo));
        Assert.True(kippo.Has(Idle));
    }

    [Fact]
    public void Whoever_asks_for_an_owner_early_does_not_keep_the_actor_from_becoming_idle()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        // Asking for the stream before the first frame already sets an owner. That must not make
        // the idle activity skip the actor later.
        Assert.Same(IdleActivity, Casting.GetActorOwnerStream(kippo).Value);
        Stage.Step();
        Assert.True(kippo.Has(Idle));
    }

    [Fact]
    public void A_bored_actor_gets_an_offer_and_with_developers_keys_anybody_does()
    {
        var show = new SceneObject("Show");
        PlaySet.Add(show);
        OpenStage offers = show.Add<OpenStage>();
        New<RandomActivityOffering>(it => (it.boredTrait, it.activities, it.checkClock.value) = (Bored, [show], 2));
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Press(Key.Q);
        Assert.Empty(offers.Offered);
        Stage.Get<DeveloperMode>().IsOn = true;
        // The actor has existed for far less than 5 seconds and is not bored, so this offer comes
        // from the key alone.
        Press(Key.Q);
        Assert.Equal([kippo], offers.Offered);

        // The two key presses took 0.2 seconds. After 4 more the actor is still not bored, so the
        // checks every 2 seconds offer nothing; in the next 3 seconds it becomes bored and one
        // check finds it.
        Stage.Run(4);
        Assert.Single(offers.Offered);
        Stage.Run(3);
        Assert.Equal([kippo, kippo], offers.Offered);

        void Press(Key key)
        {
            Stage.Get<Keyboard>().Report(key, isDown: true);
            Stage.Get<Keyboard>().Report(key, isDown: false);
            Stage.Run(0.1f);
        }
    }

    [Fact]
    public void A_destroyed_actor_leaves_the_cast_however_it_ended()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        MonoActor twirlo = AddActor("Twirlo", Vector3.UnitX);
        kippo.DestroyIt();
        twirlo.SceneObject.Destroy();
        Stage.Step();
        Assert.Empty(Casting.AllActors);
    }

    [Fact]
    public void Who_waits_for_idle_actors_gets_them_before_they_settle()
    {
        var glowing = New<ActivateSimpleBehavioursActivity>(it =>
            (it.actorSource, it.simpleBehaviourDescriptor.simpleBehaviourDescirptiors) = (IdleActivity, [Can.Do(nameof(Glow))]));
        // This frame lets the activity begin to wait for idle actors before one joins.
        Stage.Step();
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, it => it.Add<Glow>());
        Stage.Run(0.1f);
        Assert.True(Casting.IsOwner(kippo, glowing));
        Assert.True(kippo.Get<Glow>()!.IsActive.Value);
        // The actor was taken over before its idle trait was set, so it never shows up as idle in
        // between.
        Assert.False(kippo.Has(Idle));

        Casting.TryCast(kippo, new Ride(), UrgencyLevel.Low, false);
        Assert.False(kippo.Get<Glow>()!.IsActive.Value);
    }

    [Fact]
    public void An_actor_that_joins_while_it_is_hidden_gets_its_behaviours_when_it_appears()
    {
        PlaySet.FindAll<MonoCastingService>().Single().behaviourDashboard =
            New<Dashboard>(it => it.actorBehaviourGroups.Add(new() { actorTrait = Bored, behaviours = { new Gift() } }));
        SceneObject template = new("Kippo");
        template.Add<MonoActor>();
        template.Add<TraitAdder>(it => it.traits.Add(Bored));
        template.SetActive(false);
        MonoActor kippo = template.Spawn(Vector3.Zero, Quaternion.Identity).Get<MonoActor>()!;
        Casting.RegisterActor(kippo);
        Stage.Step();
        // The actor is registered but hidden: the dashboard's behaviours are held back until it is
        // shown, and must then arrive once.
        Assert.Empty(kippo.GetActorBehaviours<ISimpleBehaviour>());

        kippo.SceneObject.SetActive(true);
        Stage.Step();
        Assert.Single(kippo.GetActorBehaviours<ISimpleBehaviour>());
    }

    [Fact]
    public void The_owner_of_an_actor_outside_the_cast_is_forgotten_with_it()
    {
        // This actor is never registered, so its owner has to be forgotten without the clean-up of
        // the cast, and at once, as no frame is stepped before the last check.
        MonoActor stranger = PlaySet.Create("Stranger").Add<MonoActor>();
        var ride = new Ride();
        Casting.TryCast(stranger, ride, UrgencyLevel.Low, false);
        Assert.True(Casting.IsOwner(stranger, ride));
        stranger.DestroyIt();
        Assert.False(Casting.IsOwner(stranger, ride));
    }

    private sealed class Gift : BehaviourAdder
    {
        public override void AddActorBehaviour(IActor actor, Container diContainer) => actor.AddBehaviour<ISimpleBehaviour>(new Glow());
    }

    private sealed class OpenStage : Component, IOfferableActivity
    {
        public List<IActor> Offered { get; } = [];

        public bool Offer(IActor actor)
        {
            Offered.Add(actor);
            return true;
        }

        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
            new(true, actor);
    }

    /// <summary>
    /// Within this class the name hides the Ride of the namespace, which refuses each request.
    /// </summary>
    private sealed class Ride : IActivity
    {
        public UrgencyLevel GivesUpFrom { get; init; }

        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
            new(urgencyLevel >= GivesUpFrom, actor);
    }
}
