using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.BrickBuilding;
using Bravonauts.Casting;
using Bravonauts.Hands;
using Bravonauts.Older;
using Bravonauts.SceneServices;
using Bravonauts.Tests.Behaviours;
using quillory.bulkavalorix.castingSystem;
using R3;

namespace Bravonauts.Tests.Older;

/// <summary>Small parts that older places are put together from.</summary>
public sealed class OlderPartsTests : BehaviourTest
{
    [Fact]
    public void A_tap_sets_off_several_effects_in_their_order_and_then_none_for_a_while()
    {
        List<string> told = [];
        SceneObject[] effects = [.. new[] { "first", "second", "third" }.Select(name => PlaySet.Create(name))];
        Array.ForEach(effects, effect => effect.Add<Tells>(it => it.told = told));
        SceneObject toy = AddToy(0);
        toy.Add<TappedTriggerableEffectTrigger>(it =>
            (it.animatedTimeoutObject, it.additionalAnimatedTimeoutObjects, it.lockoutDuration) =
                (effects[0], [effects[1], effects[2]], 1));
        SceneObject dead = AddToy(2);
        dead.Add<TappedTriggerableEffectTrigger>(it => (it.animatedTimeoutObject, it.tapLimit) = (effects[0], 0));
        Stage.Step();
        Finger.Tap(toy).Wait(0.4f);
        Finger.Tap(toy).Wait(0.9f);
        Finger.Tap(dead);
        Assert.Equal(["first", "second", "third"], told);
        Finger.Tap(toy);
        Assert.Equal(6, told.Count);
    }

    [Fact]
    public void Effects_show_sound_and_rock_as_often_as_one_likes()
    {
        List<PlayingSound> heard = Listen("ding");
        SceneObject sign = PlaySet.Create("Sign");
        sign.SetActive(false);
        ITriggerableEffect[] effects =
        [
            New<ShowThenHideElement>(it => it.element = sign),
            New<PlayCustomEventSoundTimeout>(it => it.customEventSound = "ding"),
            New<WobbleRotationTriggerableEffect>(it => it.wobbleCurve = Curve.Constant(1)),
        ];
        Transform rocking = ((Component)effects[2]).Transform;
        Stage.Step();
        Array.ForEach(effects, static effect => effect.TriggerEffect());
        Stage.Run(1.5f);
        Assert.Equal((true, 1), (sign.ActiveSelf, heard.Count));
        Array.ForEach(effects, static effect => effect.TriggerEffect());
        Stage.Run(0.4f);
        Assert.Equal(13, Rotations.Angle(rocking.LocalRotation, Quaternion.Identity), 0.1f);
        Stage.Run(1.5f);
        Assert.Equal((true, 2), (sign.ActiveSelf, heard.Count));
        Stage.Run(0.2f);
        Assert.False(sign.ActiveSelf);
        Assert.Equal(Quaternion.Identity, rocking.LocalRotation);
    }

    [Fact]
    public void A_prompt_is_heard_until_the_first_tap()
    {
        List<PlayingSound> heard = Listen("byo_ui_brick_prompt");
        SceneObject toy = AddToy(0);
        MeshRenderer look = toy.Add<MeshRenderer>(it => it.mesh = Shapes.Ball(0.5f));
        toy.Add<ScaleTimeout>(it =>
        {
            it.renderer = look;
            it.interval = 2;
            it.punch = new Vector3(0.3f);
            it.duration = 0.5f;
        });
        Stage.Run(4.2f);
        Assert.Equal(2, heard.Count);
        Assert.NotEqual(Vector3.One, toy.Transform.LocalScale);
        Finger.Tap(toy);
        Stage.Run(5);
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void Who_walks_on_inside_an_area_is_told_again()
    {
        Trait wet = new() { Name = "Wet" };
        MonoActor kippo = AddActor("Kippo", new Vector3(-3, 0, 0));
        ActorsInAreaSource source = New<ActorsInAreaSource>(it =>
        {
            it.area = it.SceneObject.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(2, 2, 2), true));
            it.cannotHaveTraits.Add(wet);
        });
        List<string> told = [];
        source.Actors.Subscribe(_ => told.Add("in"));
        source.LostActor.Subscribe(_ => told.Add("out"));
        Stage.Step();
        MoveTo(0);
        Stage.Run(0.5f);
        MoveTo(0.5f);
        kippo.AddTrait(wet);
        MoveTo(0.7f);
        kippo.RemoveTrait(wet);
        MoveTo(3);
        MoveTo(4);
        Assert.Equal(["in", "in", "out"], told);

        void MoveTo(float x)
        {
            kippo.Transform.Position = new Vector3(x, 0, 0);
            Stage.Step();
            Stage.Step();
        }
    }

    /// <summary>On a way from left to right, and on one that leads away from the camera, where it is nearest.</summary>
    [Theory]
    [InlineData(0, -3, 2, 0)]
    [InlineData(1.5f, -3, 2, 1.5f)]
    [InlineData(-9, -3, 2, -3)]
    [InlineData(9, -3, 2, 3)]
    [InlineData(5, 3, 6, 3)]
    public void A_microphone_stays_before_the_camera_as_far_as_its_way_goes(float eye, float startX, float startZ, float expected)
    {
        Camera.Transform.Position = new Vector3(eye, 2, -12);
        Transform[] way = [PlaySet.Create("From", new Vector3(startX, 1, startZ)).Transform, PlaySet.Create("To", new Vector3(3, 1, 2)).Transform];
        Transform microphone = PlaySet.Create("Microphone").Transform;
        New<BroomMicrophone>(it => (it.pathPoints, it.broomMicrophoneTransform) = (way, microphone));
        Stage.Step();
        Assert.True(Vector3.Distance(new Vector3(expected, 1, 2), microphone.Position) < 0.01f, microphone.Position.ToString());
    }

    [Fact]
    public void Balloons_take_one_colour_after_the_other_over_all_bunches()
    {
        List<Color> palette = [Color.FromHex("FF0000"), Color.FromHex("00FF00"), Color.FromHex("0000FF")];
        ZorbelBrickMaterial[] skins = [.. Enumerable.Range(0, 4).Select(i =>
        {
            SceneObject balloon = PlaySet.Create("Balloon", new Vector3(i, 2, 0));
            ZorbelBrickMaterial skin = balloon.Add<ZorbelBrickMaterial>();
            Body body = balloon.Add<Body>(it => it.useGravity = false);
            balloon.Add<Balloon>(it => (it.balloonRigidbody, it.zorbelBrickMaterial, it.colorPallette) = (body, skin, palette));
            return skin;
        })];
        Stage.Step();
        Assert.Equal([.. palette, palette[0]], skins.Select(skin => skin.Color));
    }

    [Fact]
    public void A_thing_that_falls_from_a_point_belongs_to_the_cast()
    {
        var template = new SceneObject("Ball");
        template.Add<MonoActor>();
        PropServiceRegisterer drops = New<PropServiceRegisterer>(it => it.propPrefab = template.Get<MonoActor>());
        Stage.Step();
        drops.WithSpawnPoint(new Vector3(1, 3, 0));
        Assert.Equal(new Vector3(1, 3, 0), ((Component)Assert.Single(Casting.AllActors)).Transform.Position);
    }

    [Fact]
    public void A_reaction_answers_taps_only_while_it_is_on_and_the_animator_has_time()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        Animator animator = kippo.Get<AnimatorComponent>()!.Animator;
        ISimpleBehaviour reaction =
            Give<ISimpleBehaviour>(kippo,
                new SimpleTriggeredAnimationBehaviourSo
                {
                    reaction =
                    new() { reactionTrigger = "Act", stopTrigger = "StopAct", blackListOfStates = ["Body.Walk"] }
                });
        Stage.Step();
        Assert.Equal("Idle", Tap());
        reaction.Activate();
        Assert.Equal("Act", Tap());
        Assert.Same(kippo, PlaySet.Container.Require<IActorActivityTracker>().LastActiveActor());
        Stage.Run(1.2f);
        animator.SetFloat("walkSpeed", 1);
        Stage.Run(0.1f);
        Assert.Equal("Walk", Tap());
        reaction.Stop();
        Assert.Equal("Walk", Tap());

        string Tap()
        {
            Finger.Tap(kippo).Wait(0.1f);
            return animator.CurrentState(0).Name;
        }
    }

    [Fact]
    public void A_tapped_friend_does_one_thing_after_the_other_and_eats_when_it_has_food()
    {
        List<string> told = [];
        Trait food = new() { Name = "Food" };
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero, performer =>
        {
            foreach (string move in new[] { "Laugh", "Wave", "Eat" })
            {
                performer.Add<Trick>(it => it.move = move);
            }
        });
        kippo.SceneObject.GetAll<Trick>().ToList().ForEach(trick => trick.Told = told);
        IdleActivity.SceneObject.Add<TapBehavioursActivityComponent>(it =>
        {
            (it.eatWhenHoldingFood, it.foodPropType) = (true, food);
            it.randomBehavioursFallback =
                [new() { behaviourDescriptor = Can.Do("Laugh") }, new() { behaviourDescriptor = Can.Do("Wave") },
                    new() { behaviourDescriptor = Can.Do("Fly") }];
        });
        Stage.Run(0.5f);
        for (int i = 0; i < 4; i++)
        {
            Finger.Tap(kippo).Tap(kippo).Wait(0.5f);
        }

        Assert.Equal((4, 2), (told.Count, told.Count(static move => move == "Laugh")));
        MonoActor apple = PutIntoHand(kippo, food);
        Finger.Tap(apple);
        Assert.Equal("Eat", told[^1]);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Who_holds_enough_umbrellas_sinks_slowly_until_one_is_gone(int enough, bool isCarried)
    {
        Trait umbrella = new() { Name = "Umbrella" };
        MonoActor kippo = AddPerformer("Kippo", new Vector3(0, 5, 0));
        kippo.Get<NewActorInventoryActivity>()!.holdSlots[0].snapPeg!.pegType = PegTypes.Hand;
        ISimpleBehaviour fall = Give<ISimpleBehaviour>(kippo, new SimpleFallBehaviourSo { Tags = Can.SlowFall.mustHaves, fallSpeed = 0.5f });
        New<SlowFallWithPropActivity>(it => (it.possibleProps, it.propCount, it.idleTrait) = ([umbrella], enough, Idle));
        Stage.Step();
        MonoActor held = PutIntoHand(kippo, umbrella);
        Stage.Run(0.2f);
        Assert.Equal(isCarried, fall.IsActive.Value);
        held.SceneObject.Destroy();
        Stage.Run(0.2f);
        Assert.False(fall.IsActive.Value);
    }

    [Fact]
    public void Who_has_lost_his_umbrella_sinks_no_longer()
    {
        Trait umbrella = new() { Name = "Umbrella" };
        MonoActor kippo = AddPerformer("Kippo", new Vector3(0, 5, 0));
        kippo.Get<NewActorInventoryActivity>()!.holdSlots[0].snapPeg!.pegType = PegTypes.Hand;
        ISimpleBehaviour fall = Give<ISimpleBehaviour>(kippo, new SimpleFallBehaviourSo { Tags = Can.SlowFall.mustHaves, fallSpeed = 0.5f });
        (SceneObject anybody, SceneObject umbrellas) = (PlaySet.Carrier<TraitBasedActorFilter>(), PlaySet.FilterFor(umbrella));
        var holders = New<NewActorsHoldingPropsSource>(it => (it.holderActorFilterObject, it.holdableActorFilterObject) = (anybody, umbrellas));
        New<NewSlowFallActivity>(it => (it.actorSourceComponent, it.idleTrait) = (holders, Idle));
        Stage.Step();
        MonoActor held = PutIntoHand(kippo, umbrella);
        Stage.Run(0.3f);
        Assert.True(fall.IsActive.Value);
        held.SceneObject.Destroy();
        Stage.Run(0.3f);
        Assert.False(fall.IsActive.Value);
    }

    [Fact]
    public void What_is_left_lying_in_an_area_is_gone_unless_somebody_takes_it_in_time()
    {
        List<PlayingSound> heard = Listen("cloud_puff");
        (Trait litter, Trait left) = (new() { Name = "Litter" }, new() { Name = "Left" });
        MonoActor[] things = [.. new[] { 0f, 1, 5 }.Select(x => AddActor("Thing", new Vector3(x, 0, 0), litter, left))];
        New<DestroyIdlePropsInArea>(it => (it.propTypes, it.idleTrait, it.area) = ([litter], left, Bounds.FromCenter(Vector3.Zero, new Vector3(4))));
        Stage.Run(0.6f);
        things[1].RemoveTrait(left);
        Stage.Run(0.9f);
        Assert.Equal([true, false, false], things.Select(static thing => thing.IsDestroyed));
        things[1].AddTrait(left);
        Stage.Run(1.5f);
        Assert.Equal([true, true, false], things.Select(static thing => thing.IsDestroyed));
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void Older_ways_to_fall_and_to_show_muscles_move_the_body_as_they_go()
    {
        MonoActor dropper = AddFaller<FallBehaviour>(-3, static (it, parts) => it.prefabReferences = parts);
        MonoActor glider = AddFaller<GlideFallBehaviour>(3, static (it, parts) => it.prefabReferences = parts);
        MonoActor hero = AddFaller<FlexingMusclesBehaviour>(0, static (it, parts) => it.prefabReferences = parts);
        Stage.Step();
        dropper.Get<FallBehaviour>()!.Activate();
        glider.Get<GlideFallBehaviour>()!.Activate();
        hero.Get<FlexingMusclesBehaviour>()!.Activate().Subscribe();
        Stage.Run(0.2f);
        Assert.Equal((true, true), (dropper.Has(Traits.Falling), glider.Has(Traits.Flying)));
        Assert.Equal("ShowMuscles", Move(hero));

        hero.Get<FlexingMusclesBehaviour>()!.Stop();
        Stage.Run(1);
        Assert.Equal(("Land", 0f, false), (Move(dropper), dropper.Transform.Position.Y, dropper.Has(Traits.InAir)));
        Assert.Equal("StopMuscles", Move(hero));
        Assert.True(glider.Has(Traits.Flying));

        Stage.Run(0.6f);
        Assert.Equal(("Jump", false, true), (Move(glider), glider.Has(Traits.Flying), glider.Has(Traits.InAir)));
        Stage.Run(0.4f);
        Assert.Equal((0f, false), (glider.Transform.Position.Y, glider.Has(Traits.InAir)));

        static string Move(MonoActor actor) => actor.Get<PrefabReferences>()!.Animator!.CurrentState().Name;
    }

    private MonoActor AddFaller<T>(float x, Action<T, PrefabReferences> author) where T : Component, new()
    {
        string[] moves = ["Land", "Jump", "JumpInstantly", "ShowMuscles", "StopMuscles"];
        AnimatorController controller = new AnimatorController { Name = "Faller" }.Triggers(moves);
        AnimatorLayer body = controller.AddLayer("Body");
        body.AddState("Idle");
        Array.ForEach(moves, move => body.AnyTo(body.AddState(move)).When(move).Over(0));
        return AddPerformer("Faller", new Vector3(x, 5.5f, 0), performer =>
        {
            PrefabReferences parts = performer.Get<PrefabReferences>()!;
            parts.Animator!.controller = controller;
            performer.Add<T>(it => author(it, parts));
        });
    }

    private MonoActor PutIntoHand(MonoActor holder, Trait kind)
    {
        MonoActor thing = AddActor("Thing", new Vector3(-6, 0, 0), kind);
        Stage.Step();
        Assert.True(holder.Get<NewActorInventoryActivity>()!.HoldInventory[Hand].HoldActor(thing, "base", matchRotation: false, null).Result);
        return thing;
    }

    private SceneObject AddToy(float x)
    {
        SceneObject toy = PlaySet.Create("Toy", new Vector3(x, 1, 0));
        toy.Add<BoxCollider>();
        toy.Add<TouchInputComponent>();
        return toy;
    }

    private sealed class Tells : Component, ITriggerableEffect
    {
        public List<string> told = [];

        public void TriggerEffect() => told.Add(SceneObject.Name);
    }

    private sealed class Trick : Component, IPlayOnceBehaviour
    {
        public string move = "";

        public List<string> Told { get; set; } = [];

        public IReadOnlySet<IBehaviourTag> Tags => field ??= Can.Do(move).mustHaves.ToHashSet<IBehaviourTag>();

        public Observable<Unit> Activate()
        {
            Told.Add(move);
            return After.Seconds(0.3f);
        }

        public void Stop()
        {
        }
    }
}
