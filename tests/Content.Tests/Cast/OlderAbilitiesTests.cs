using Bravonauts.Behaviours;
using Bravonauts.Hands;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Content.Tests.Cast;

/// <summary>What older activities ask for, done by the figures that the child sees.</summary>
public sealed class OlderAbilitiesTests : GameTest
{
    private readonly MonoActor kippo;
    private readonly MonoActor thudd;
    private readonly MonoActor cacklor;
    private readonly MonoActor apple;
    private readonly Owner owner = new();

    public OlderAbilitiesTests()
    {
        GameSounds.Register(Stage);
        Stage.Scenes.Open(new SceneDefinition("Meadow", 2, scene =>
        {
            SceneObject eye = scene.Create("Camera", new Vector3(0, 3, -12));
            scene.Container.Bind(eye.Add<Camera>(camera => camera.fieldOfView = 40), "main");
            eye.Add<EventSystem>();
            scene.Create("Floor").Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, -0.5f, 0.5f), new Vector3(17, 1, 8)));
            scene.Create("Ground").Add<NavSurface>();
            SceneObject services = PlaySetServices.AddTo(scene);
            OlderAbilities.AddTo(scene);
            services.Get<MonoCastingService>()!.startingCast =
            [
                Add(scene, CastFigure.Make(Heroes.Kippo), -3),
                Add(scene, CastFigure.Make(Heroes.Thudd), 0),
                Add(scene, CastFigure.Make(Villains.Cacklor), 2.5f),
                Add(scene, Thing.Make(Food.Apple, Traits.Food), -1.5f),
            ];
        }));
        MonoActor[] cast = Stage.Scenes.Active.FindAll<MonoCastingService>()[0].startingCast;
        (kippo, thudd, cacklor, apple) = (cast[0], cast[1], cast[2], cast[3]);
        Stage.Run(0.3f);
        foreach (MonoActor actor in cast)
        {
            Assert.True(Casting.TryCast(actor, owner, UrgencyLevel.High, allowPersistentBehaviours: true).Result);
        }
    }

    private ICastingService Casting => Stage.Scenes.Active.Container.Require<ICastingService>();

    [Fact]
    public void A_hero_slings_lines_with_one_hand_and_then_the_other_and_tells_what_they_stick_to()
    {
        ILineShotBehaviour shoot = Find<ILineShotBehaviour>(kippo, "ShotAt");
        List<WebHitData?> hits = [];
        for (int i = 0; i < 3; i++)
        {
            shoot.Activate(thudd.Place("center")).Subscribe(hits.Add);
            Stage.Run(0.5f);
        }

        Assert.Equal([HandSide.Right, HandSide.Left, HandSide.Right], hits.Select(hit => hit!.HandSide));
        Assert.All(hits, hit => Assert.Equal((kippo, thudd), (hit!.HeroActor, hit.HitInfo.Collider.Get<MonoActor>())));

        // A hand that has just shot is not ready yet.
        shoot.Activate(thudd.Place("center")).Subscribe(hits.Add);
        shoot.Activate(thudd.Place("center")).Subscribe(hits.Add);
        Stage.Run(0.3f);
        Assert.Equal(4, hits.Count);
    }

    [Fact]
    public void A_line_that_is_stopped_on_its_way_answers_with_nothing_and_each_hit_is_told()
    {
        ILineShotBehaviour shoot = Find<ILineShotBehaviour>(kippo, "ShotAt");
        List<Collider> hits = [];
        ((WebShootingBehaviour)shoot).OnHit.Listen(connection => hits.Add(connection.Hit.Collider));
        List<WebHitData?> answers = [];
        shoot.Activate(thudd.Place("center")).Subscribe(answers.Add);
        shoot.Stop();
        Assert.Equal([null], answers);
        shoot.Activate(cacklor.Place("center")).Subscribe(answers.Add);
        Stage.Run(0.6f);
        Assert.Contains(thudd.Get<Collider>(), hits);
        Assert.Equal(2, answers.Count);
    }

    [Fact]
    public void Lines_hold_a_villain_until_the_hero_stops_and_the_free_hand_goes_on_shooting()
    {
        IHoldOnLineBehaviour hold = Find<IHoldOnLineBehaviour>(kippo, "HoldWithWeb");
        var data = new HoldCacklorWithWebData { HandSide = HandSide.Right, OriginTransform = kippo.Get<PrefabReferences>()!.RightHandAnchor, TargetTransform = cacklor.Transform, TargetLocalBindPoint = new Vector3(0, 0.6f, 0) };
        List<bool> ends = [];
        hold.Activate(data).Subscribe(ends.Add);
        cacklor.Transform.Position += new Vector3(0, 2, 0);
        Stage.Run(0.1f);
        LineRenderer line = data.WebProjectile!.lineRenderer!;
        Assert.True(line.Enabled);
        Assert.Equal(2.6f, line.GetPoint(1).Y, 0.1f);

        WebHitData? hit = null;
        Find<ILineShotBehaviour>(kippo, "ShotAt").Activate(thudd.Place("center")).Subscribe(it => hit = it);
        Stage.Run(0.4f);
        Assert.Equal(HandSide.Left, hit!.HandSide);

        hold.Stop();
        Assert.Equal((false, 1), (line.Enabled, ends.Count));
    }

    [Fact]
    public void A_strong_hero_jumps_as_high_as_it_is_asked_and_tells_when_it_stands_again()
    {
        List<bool> landed = [];
        Find<ILeapBehaviour>(thudd, "SuperJump").Activate(3.5f).Subscribe(landed.Add);
        Assert.True(Happens(() => thudd.Place().Y > 3.4f, within: 2));
        Assert.Empty(landed);
        Assert.True(Happens(() => landed.Count > 0, within: 4));
        Assert.Equal(0, thudd.Place().Y, 0.05f);
        Assert.False(thudd.Has(Traits.InStunt));
    }

    [Theory]
    [InlineData("eats it up")]
    [InlineData("throws it off over the top")]
    [InlineData("makes it vanish")]
    public void Hands_get_rid_of_what_they_hold(string how)
    {
        Assert.True(kippo.Get<NewActorInventoryActivity>()!.OfferActorPegging(apple, "hold", Find<IHoldActorBehaviour>(kippo, "HoldRight")));
        Assert.Equal([apple], kippo.GetActorComponent<IInventoryComponent>()!.HeldActors.Select(held => (MonoActor)held.Key));
        int answers = 0;
        _ = how switch
        {
            "eats it up" => Find<IPlayOnceBehaviour>(kippo, "Eat").Activate().Subscribe(_ => answers++),
            "makes it vanish" => Find<IThrowAwayBehaviour>(kippo, "ThrowAway").Activate((PegTypes.Hand, true)).Subscribe(_ => answers++),
            _ => Find<IThrowAwayBehaviour>(kippo, "ThrowAway").Activate((PegTypes.Hand, false)).Subscribe(_ => answers++),
        };

        Assert.True(Happens(() => apple.IsDestroyed, within: 4));
        Stage.Run(0.2f);
        Assert.Equal((1, 0), (answers, kippo.Held().Count()));
    }

    [Fact]
    public void Nothing_is_left_of_a_meal_in_both_hands()
    {
        MonoActor other = Thing.Make(Food.Apple, Traits.Food).Spawn(kippo.Transform.Position, Quaternion.Identity).Get<MonoActor>()!;
        Casting.RegisterActor(other);
        NewActorInventoryActivity hands = kippo.Get<NewActorInventoryActivity>()!;
        Assert.True(hands.OfferActorPegging(apple, "hold", Find<IHoldActorBehaviour>(kippo, "HoldRight")));
        Assert.True(hands.OfferActorPegging(other, "hold", Find<IHoldActorBehaviour>(kippo, "HoldLeft")));
        Find<IPlayOnceBehaviour>(kippo, "Eat").Activate().Subscribe();
        Assert.True(Happens(() => apple.IsDestroyed && other.IsDestroyed, within: 4));
    }

    [Fact]
    public void Moves_tell_how_far_they_have_come()
    {
        List<object> told = [];
        Find<IStagedBehaviour>(kippo, "ThrowProp").Once(kippo, Traits.Throwing).Subscribe(stage => told.Add(stage));
        Stage.Run(2);
        Find<IStagedWorkBehaviour>(kippo, "MaterializeProp").Once(kippo, Traits.Conjuring).Subscribe(stage => told.Add(stage));
        Stage.Run(2.5f);
        Find<ISmashingBehaviour>(thudd, "Smash").Once(thudd, Traits.Smashing).Subscribe(blow => told.Add(blow.Item1));
        Stage.Run(2);
        Assert.Equal(
            [AnimationEmission.MidAnimation, AnimationEmission.AnimationEnded, AnimationEmitterStage.MidAnimation, AnimationEmitterStage.FinalEmission, SmashEmission.SmashedGround, SmashEmission.Ended],
            told);
    }

    [Theory]
    [InlineData("Eat", nameof(Traits.Eating))]
    [InlineData("Drink", nameof(Traits.Drinking))]
    [InlineData("ThrowProp", nameof(Traits.Throwing))]
    [InlineData("Lift", nameof(Traits.Lifting))]
    [InlineData("MaterializeProp", nameof(Traits.Conjuring))]
    [InlineData("Smash", nameof(Traits.Smashing))]
    public void A_move_goes_on_as_long_as_it_is_wanted(string tag, string wish)
    {
        Trait wanted = Traits.All.Single(trait => trait.Name == wish);
        List<int> told = [];
        Observable<int> Move() => tag == "Smash"
            ? Find<ISmashingBehaviour>(kippo, tag).Activate().Select(static blow => (int)blow.Item1)
            : Find<IStagedBehaviour>(kippo, tag).Activate().Select(static stage => (int)stage);

        // Unwanted from the start.
        Move().Subscribe(told.Add);
        Assert.Empty(told);
        Stage.Run(0.1f);
        Assert.Equal([1], told);

        told.Clear();
        kippo.AddTrait(wanted);
        Move().Subscribe(told.Add);
        Stage.Run(7);
        Assert.True(told.Count > 3, $"Only {told.Count} times.");
        Assert.DoesNotContain(1, told);
        kippo.RemoveTrait(wanted);
        Assert.Equal(1, told[^1]);
        int count = told.Count;
        Stage.Run(3);
        Assert.Equal((count, "Idle"), (told.Count, kippo.Get<AnimatorComponent>()!.Animator.CurrentState(1).Name));
    }

    /// <summary>When each step of a move is told, in tenths of a second.</summary>
    [Theory]
    [InlineData("ThrowShield", new[] { 0, 15, 45 })]
    [InlineData("CatchShield", new[] { 0, 10 })]
    public void Shields_are_thrown_and_caught_step_by_step(string tag, int[] moments)
    {
        List<int> told = [];
        float start = Time.Now;
        Find<IStepsBehaviour>(thudd, tag).Activate().Subscribe(step =>
        {
            Assert.Equal(told.Count, step);
            told.Add((int)MathF.Round((Time.Now - start) * 10));
        });
        Assert.Single(told);
        Stage.Run(5);
        Assert.Equal(moments, told);
    }

    [Fact]
    public void A_shield_flies_a_wide_loop_and_comes_back_a_little_higher_and_farther_behind()
    {
        MonoActor shield = Thing.Make(Food.Apple, Traits.Shield).Spawn(new Vector3(0, 1, 0), Quaternion.Identity).Get<MonoActor>()!;
        Casting.RegisterActor(shield, owner);
        Stage.Step();
        Vector3 start = shield.Transform.Position;
        int ends = 0;
        Find<ITargetedEphemeralBehaviour<float, Unit>>(shield, "FlyLoop").Activate(2).Subscribe(_ => ends++);
        Stage.Run(1);
        Vector3 farthest = shield.Transform.Position - start - new Vector3(0, 0.375f, 0.5f);
        Assert.Equal(4, farthest.Y, 0.1f);
        Assert.Equal(7, new Vector2(farthest.X, farthest.Z).Length(), 0.1f);
        Stage.Run(1.1f);
        Assert.Equal(1, ends);
        Assert.True(Vector3.Distance(start + new Vector3(0, 0.75f, 1), shield.Transform.Position) < 0.05f);
    }

    [Theory]
    [InlineData(30, 0.34f, true)]
    [InlineData(90, 0.6f, false)]
    public void Small_turns_are_stepped_and_wide_ones_hopped(float degrees, float seconds, bool areStepped)
    {
        MonoActor pip = Join(People.Pip, 5);
        Vector3 goal = pip.Place() + Vector3.Transform(pip.Transform.Forward, Rotations.About(Vector3.UnitY, degrees)) * 3;
        float start = Time.Now;
        float took = 0;
        Can.TurnTo.Run<IMoveToBehaviour>(pip).Behaviour!.Activate(goal).Subscribe(_ => took = Time.Now - start);
        Stage.Run(0.15f);
        Assert.Equal(areStepped, pip.Get<AnimatorComponent>()!.GetFloat("walkSpeed") > 1.9f);
        Assert.Equal(areStepped, Vector3.Dot(pip.Transform.Forward, Vector3.Normalize(goal - pip.Place())) > MathF.Cos(float.DegreesToRadians(degrees - 5)));
        Stage.Run(1);
        Assert.Equal(seconds, took, 0.05f);
        Assert.True(Vector3.Dot(pip.Transform.Forward, Vector3.Normalize(goal - pip.Place())) > 0.999f);
        Assert.Equal(0, pip.Get<AnimatorComponent>()!.GetFloat("walkSpeed"));
    }

    [Fact]
    public void A_smoke_bomb_bursts_at_once_however_far_it_is_thrown()
    {
        (bool HasBurst, float Seconds) answer = default;
        float start = Time.Now;
        Find<IMoveToBehaviour>(cacklor, "ThrowBomb").Activate(new Vector3(-5, 0, 2)).Subscribe(burst => answer = (burst, Time.Now - start));
        Stage.Run(1);
        Assert.True(answer.HasBurst);
        Assert.Equal(0.65f, answer.Seconds, 0.08f);
    }

    [Fact]
    public void Who_fades_away_leaves_no_shadow_and_comes_back_whole()
    {
        MonoActor twirlo = Join(Heroes.Twirlo, 5);
        Renderer[] body = [.. twirlo.Get<PrefabReferences>()!.Animator!.SceneObject.GetAllInChildren<Renderer>().Where(part => part is not SpriteRenderer && part.SharedMaterials.Count > 0)];
        Material[] own = [.. body.Select(part => part.SharedMaterials[0])];
        List<float> ends = [];
        float start = Time.Now;

        // Somebody else lets him dissolve just before.
        Can.Do("Invisibility").Run<IPlayOnceBehaviour>(twirlo).Behaviour!.Activate().Subscribe();
        TransparencyBehaviour.FadeAway.Run<IPlayOnceBehaviour>(twirlo).Behaviour!.Activate().Subscribe(_ => ends.Add(Time.Now - start));
        Stage.Run(0.5f);
        Assert.All(body, part => Assert.Equal((0, false), (part.SharedMaterials[0].Color.A, part.castsShadow)));
        Stage.Run(4);
        Assert.Equal(2.5f, Assert.Single(ends), 0.05f);
        Assert.Equal(own, body.Select(part => part.SharedMaterials[0]));
        Assert.Contains(body, part => part.castsShadow);
    }

    [Fact]
    public void A_seller_serves_by_hand_if_one_is_free()
    {
        (MonoSnapPeg shelf, MonoSnapPeg counter) = (AddPeg(new Vector3(-3.5f, 0.5f, 0.5f)), AddPeg(new Vector3(-3, 0.9f, -0.8f)));
        List<bool> answers = [];
        IServePropBehaviour serve = Find<IServePropBehaviour>(kippo, "ServeProp");
        serve.Activate((apple, shelf, counter)).Subscribe(answers.Add);
        Assert.NotNull(shelf.PeggedActors.Value);
        Stage.Run(0.4f);
        Assert.Equal((null, 1, 0), (shelf.PeggedActors.Value, kippo.Held().Count(), answers.Count));
        Stage.Run(1);
        Assert.Equal((0, true), (kippo.Held().Count(), counter.PeggedActors.Value!.Has(Traits.Food)));
        Assert.True(Assert.Single(answers));

        Assert.True(kippo.Get<NewActorInventoryActivity>()!.OfferActorPegging(apple, "hold", Find<IHoldActorBehaviour>(kippo, "HoldRight")));
        serve.Activate((apple, shelf, counter)).Subscribe(answers.Add);
        Assert.Equal((false, null), (answers[1], shelf.PeggedActors.Value));
    }

    [Fact]
    public void A_dragged_friend_is_suggested_to_the_pegs_on_its_way_and_asks_to_get_off()
    {
        MonoSnapPeg seat = AddPeg(new Vector3(-1.5f, 0, -2.2f));
        ISnapPegService pegs = Stage.Scenes.Active.Container.Require<ISnapPegService>();
        List<object> told = [];
        pegs.SuggestedActorPeggings.Subscribe(suggestion => told.Add((suggestion.Actor, suggestion.Anchor, suggestion.SnapPeg)));
        pegs.SuggestedActorUnpeggings.Subscribe(suggestion => told.Add((suggestion.Actor, suggestion.SnapPeg)));
        ISimpleBehaviour looks = Find<ISimpleBehaviour>(kippo, "Peg");
        Drag();
        Assert.Empty(told);
        looks.Activate();
        Drag();
        Assert.Contains(((IActor)kippo, "base", (ISnapPeg)seat), told);

        told.Clear();
        seat.PegActor(kippo, "base", matchRotation: true);
        int answers = 0;
        Find<IPlayOnceBehaviour>(kippo, "Unpeg").Activate().Subscribe(_ => answers++);
        Assert.Equal([((IActor)kippo, (ISnapPeg)seat)], told);
        Stage.Run(0.2f);
        Assert.Equal(1, answers);

        // The finger holds him by his head.
        void Drag()
        {
            Camera eye = Stage.Scenes.Active.Container.Require<Camera>("main");
            Vector3 head = seat.Transform.Position + kippo.Place("drag") - kippo.Place();
            Vector2 goal = eye.WorldToViewport(head).XY();
            Finger.Drag(kippo.SceneObject, Spot.Viewport(goal.X, goal.Y), 0.5f);
        }
    }

    [Fact]
    public void An_idle_head_wanders()
    {
        MonoActor pip = Join(People.Pip, 5);
        Animator animator = pip.Get<AnimatorComponent>()!.Animator;
        ISimpleBehaviour wanders = Find<ISimpleBehaviour>(pip, "Idle");
        wanders.Activate();
        HashSet<float> turns = [];
        for (int i = 0; i < 5; i++)
        {
            Stage.Run(5);
            turns.Add(animator.GetFloat("NeckX"));
        }

        Assert.True(turns.Count > 3 && animator.GetBool("HeadIdling"));
        wanders.Stop();
        Assert.False(animator.GetBool("HeadIdling"));
    }

    [Fact]
    public void A_carrier_says_who_is_in_the_way()
    {
        (MonoSnapPeg back, MonoSnapPeg lap) = (AddPeg(new Vector3(0, 1, 0)), AddPeg(new Vector3(0, 0.5f, -0.4f)));
        HoldActorBehaviour hold = thudd.SceneObject.Add<HoldActorBehaviour>();
        hold.Setup(back, [lap], [], Traits.HoldingItem);
        lap.PegActor(cacklor, "base", matchRotation: true);
        PegActorResponse refusal = hold.Activate((kippo, "base"));
        Assert.False(refusal.Result);
        Assert.Equal([cacklor], refusal.BlockedByActors);

        lap.UnpegActor();
        Assert.True(hold.Activate((kippo, "base")).Result && thudd.Has(Traits.HoldingItem));
        Assert.Same(hold, thudd.GetActorComponent<IInventoryComponent>()!.HeldActors[kippo]);
        back.UnpegActor();
        Assert.False(hold.IsActive.Value || thudd.Has(Traits.HoldingItem));

        // As one of his own it can also be offered.
        thudd.Get<ActorInventoryActivity>()!.AddPeg(back);
        Assert.True(thudd.GetActorComponent<IInventoryComponent>()!.OfferActorPegging(kippo, "base", hold));
        Assert.True(thudd.Holds(kippo));
        hold.Stop();
        Assert.False(thudd.Holds(kippo));
    }

    [Fact]
    public void A_leap_of_which_nobody_waits_for_the_end_goes_on()
    {
        int answers = 0;
        Find<IPlayOnceBehaviour>(thudd, "SuperJump").Activate().Subscribe(_ => answers++).Dispose();
        Assert.Equal(1, answers);
        Assert.True(Happens(() => thudd.Place().Y > 3.4f, within: 2));
        Assert.True(Happens(() => thudd.Place().Y < 0.05f, within: 3));
    }

    private MonoActor Join(Figure figure, float x)
    {
        OlderAbilities.GiveManners(Stage.Scenes.Active.Find("Services")!);
        MonoActor actor = Add(Stage.Scenes.Active, CastFigure.Make(figure), x);
        Casting.RegisterActor(actor, owner);
        Stage.Run(0.2f);
        return actor;
    }

    private static MonoSnapPeg AddPeg(Vector3 place)
    {
        SceneObject peg = Stage.Current.Scenes.Active.Create("Peg", place);
        peg.Add<SnapPegCollection>(it => it.snapPegs = [peg.Add<MonoSnapPeg>()]);
        Stage.Current.Step();
        return peg.Get<MonoSnapPeg>()!;
    }

    private static T Find<T>(IActor actor, string tag) where T : class, IActorBehaviour => Can.Do(tag).Run<T>(actor).Behaviour!;

    private static MonoActor Add(Scene scene, SceneObject template, float x)
    {
        scene.Add(template);
        template.Transform.Position = new Vector3(x, 0, 0);
        return template.Get<MonoActor>()!;
    }

    /// <summary>Has them all for itself, as an activity does.</summary>
    private sealed class Owner : IActivity
    {
        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) => new(true, actor);

        public bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour holdBehaviour) => holdBehaviour.Activate((holdableActor, anchor)).Result;
    }
}
