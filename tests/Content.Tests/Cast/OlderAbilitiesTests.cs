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
