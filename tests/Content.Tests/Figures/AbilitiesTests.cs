/*
 * Checks behaviours of actors in a running play-set, from single moves to whole quests. Most tests
 * take a descriptor from Can, run it on an actor to get a behaviour, activate that, let the stage
 * run for a measured time and then look at animator, sounds, positions and answers. The quest
 * tests instead build quest carriers in the scene and offer an actor to a driver, which owns the
 * actor through the casting service until the errand ends or the actor is freed.
 */
using System.Reflection;
using Bravonauts.Quests;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Content.Tests.Figures;

/// <summary>A hero, a villain and a cat in a play-set: can they do what activities ask for?</summary>
public sealed class AbilitiesTests : MeadowTest
{
    /// <summary>
    /// The order matters, as the tests reach the actors by index: 0 is the hero, 1 the villain and
    /// 2 the cat.
    /// </summary>
    public AbilitiesTests()
        : base(Heroes.Kippo, Villains.Cacklor, Animals.Cat)
    {
    }

    [Fact]
    public void Everyone_can_do_all_that_can_be_asked()
    {
        foreach (FieldInfo field in typeof(Can).GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            // The cast is a hard one: a public static field of another type in Can would end this
            // test with an exception.
            var asked = (BehaviourDescriptor)field.GetValue(null)!;
            // A descriptor doesn't tell which kind of behaviour stands behind it, so ten kinds are
            // tried and one hit is enough. The behaviours are looked up here, not activated.
            Assert.All(Actors, actor => Assert.True(
                asked.Run<IPlayOnceBehaviour>(actor).Behaviour != null || asked.Run<IMoveToBehaviour>(actor).Behaviour != null
                || asked.Run<IRunToBehaviour>(actor).Behaviour != null || asked.Run<ISimpleBehaviour>(actor).Behaviour != null
                || asked.Run<IConsumeBehaviour>(actor).Behaviour != null || asked.Run<IHoldActorBehaviour>(actor).Behaviour != null
                || asked.Run<IDragBehaviour>(actor).Behaviour != null || asked.Run<IPeggedBehaviour>(actor).Behaviour != null
                || asked.Run<ITunedBehaviour>(actor).Behaviour != null || asked.Run<IFloatWithinBehaviour>(actor).Behaviour != null,
                $"{actor} can't {field.Name}"));
        }
    }

    [Fact]
    public void Moves_are_heard_and_announce_their_moments()
    {
        List<string> told = [];
        Can.Laugh.Play(Actors[0]).Subscribe(_ => told.Add("laughed"));
        // The villain's move reports named moments while it runs. Both subscriptions write into
        // one list, so the last assertion also fixes the order: "release" has to come before the
        // end of the laugh.
        Can.AimRight.Run<IEmittingBehaviour>(Actors[1]).Behaviour!.Activate().Subscribe(moment => told.Add(moment.Name));
        Stage.Run(0.1f);
        Assert.True(Stage.Get<SoundSystem>().FindGroup("vo_Zbv_kippo_laugh")!.IsPlaying);
        Stage.Run(Emotions.Laugh.Clip.Length + 0.5f);
        Assert.Equal(["release", "laughed"], told);
    }

    [Fact]
    public void A_move_that_takes_the_place_of_another_is_played_to_its_end()
    {
        Can.Wave.Play(Actors[0]).Subscribe();
        Stage.Run(0.4f);
        Can.FreakOut.Play(Actors[0]).Subscribe();
        // At 70 percent of the second clip the wave it displaced must not have ended it. The state
        // is read at index 1, while falling and walking are read at index 0.
        Stage.Run(Emotions.FreakOut.Clip.Length * 0.7f);
        Assert.Equal("Freak out", Actors[0].GetActorComponent<IAnimatorComponent>()!.Animator.CurrentState(1).Name);
    }

    [Fact]
    public void Who_is_dropped_falls_lands_and_can_have_a_meal()
    {
        SceneObject hero = Actors[0].SceneObject;
        hero.Transform.Position = new Vector3(0, 3, 0);
        int landed = 0;
        // Counts answers instead of noting one, so a landing that is reported twice fails as well.
        Can.Fall.Play(Actors[0]).Subscribe(_ => landed++);
        Stage.Run(0.15f);
        Assert.Equal("Falling", hero.GetInChildren<Animator>()!.CurrentState(0).Name);
        Stage.Run(2);
        Assert.Equal(1, landed);
        Assert.Equal(0, hero.Transform.Position.Y, 0.001f);

        // Also a full hand leaves its place for a meal.
        Transform hand = hero.Get<PrefabReferences>()!.RightHandAnchor!;
        Assert.True(Can.HoldRight.Run<IHoldActorBehaviour>(Actors[0]).Behaviour!.Activate((Actors[2], "hold")).Result);
        Stage.Run(0.5f);
        // Taken after half a second of holding, as the place the hand has to leave for the bite
        // and come back to afterwards.
        Vector3 held = hand.Position;
        int bites = 0;
        Can.Eat.Run<IConsumeBehaviour>(Actors[0]).Behaviour!.Activate(Actors[2]).Subscribe(_ => bites++);
        // The mark is a fraction of the clip, so it is multiplied by the length to get seconds: a
        // bite at 0.4 of a clip of 2 seconds comes after 0.8.
        Stage.Run(Actions.Eat.When("bite") * Actions.Eat.Clip.Length);
        Assert.True(Vector3.Distance(held, hand.Position) > 0.15f);
        // Long enough for the rest of the meal and the savouring after it. Then the hand must be
        // back at its height, and there must have been one answer for each "bite" mark in the
        // clip.
        Stage.Run(Actions.Eat.Clip.Length + Actions.Savour.Clip.Length);
        Assert.Equal(held.Y, hand.Position.Y, 0.05f);
        Assert.Equal(Actions.Eat.Clip.MarksNamed("bite").Length, bites);
    }

    /// <summary>
    /// The side is the sign of X in the hero's own space. Multiplying by it lets one comparison
    /// serve both hands: -0.5 * -1 = 0.5, which is more than 0.45.
    /// </summary>
    [Theory]
    [InlineData("HoldRight", 1)]
    [InlineData("HoldLeft", -1)]
    public void What_is_held_stands_upright_beside_the_face(string hold, int side)
    {
        SceneObject sandwich = Thing.Make(Food.Sandwich, Traits.Food);
        Stage.Scenes.Active.Add(sandwich);
        Can.Do(hold).Run<IHoldActorBehaviour>(Actors[0]).Behaviour!.Activate((sandwich.Get<MonoActor>()!, "hold"));
        Stage.Run(0.5f);
        Transform hero = Actors[0].Transform;
        // Local to the hero, so the result doesn't depend on where it stands or which way it
        // faces.
        Vector3 middle = hero.ToLocalPoint(sandwich.Get<IAnchoringComponent>()!.GetPosition("hold"));
        Assert.True(middle.X * side > 0.45f, $"It is at {middle}.");
        // A dot product above 0.9 allows a tilt of about 25 degrees.
        Assert.True(Vector3.Dot(sandwich.Transform.Up, Vector3.UnitY) > 0.9f);
    }

    [Fact]
    public void A_hero_swings_on_its_yarn()
    {
        var swing = new SwingToQuest.WebSwingTargetable(new Vector3(6, 0, 2), new Vector3(4, 6, 0));
        // Looked up afresh at each call and with inactive objects included, because the yarn is
        // switched off after the swing and would not be found otherwise.
        LineRenderer Yarn() => Actors[0].SceneObject.GetInChildren<LineRenderer>(includeInactive: true)!;
        int answers = 0;
        Actors[0].GetActorBehaviours<ISwingToBehaviour>().Single().Activate(swing).Subscribe(_ => answers++);
        Stage.Run(0.6f);
        Assert.True(Yarn().SceneObject.ActiveSelf);
        Stage.Run(2);
        Assert.Equal((1, false), (answers, Yarn().SceneObject.ActiveSelf));
        Assert.Equal(6, Actors[0].GetActorComponent<IAnchoringComponent>()!.GetPosition(swing.Anchor).X, 0.3f);
        Assert.Empty(Actors[1].GetActorBehaviours<ISwingToBehaviour>());
    }

    [Fact]
    public void A_hero_gets_about_in_every_way_and_is_free_again()
    {
        Scene meadow = Stage.Scenes.Active;
        // Where the hero has to turn up, in this order. The marks are made from the queue while it
        // is still full, so marks[0] to marks[3] keep the same order after places are taken out.
        Queue<Vector3> places = new([new(-3, 0, 0), new(-3, 0, 3), new(3, 0, 3), new(0, 0, -3)]);
        Transform[] marks = [.. places.Select(place => new SceneObject("Mark", meadow.Create("Marks").Transform, place).Transform)];
        Transform branch = new SceneObject("Branch", marks[0], new Vector3(3, 6, 0)).Transform;
        SceneObject errand = meadow.Carrier<ChainedQuests>(chain => chain.quests =
        [
            meadow.Carrier<GoToQuest>(it => (it.goTo, it.target) = (Can.GoTo, marks[0])),
            meadow.Carrier<TurnToQuest>(it => (it.turnToBehaviour, it.target) = (Can.TurnTo, marks[1])),
            meadow.Carrier<JumpToQuest>(it => (it.jumpTo, it.target) = (Can.JumpTo, marks[1])),
            meadow.Carrier<SwingToQuest>(it => (it.webAttachment, it.goToTarget) = (branch, marks[2])),
            meadow.Carrier<LookAtQuest>(it => (it.lookTarget, it.lookDuration) = (branch, 0.5f)),
            meadow.Carrier<SetPositionQuest>(it => it.target = marks[3]),
            meadow.Carrier<PlaySoundQuest>(it => it.soundGroup = "sfx_pop"),
        ]);
        var everybody = meadow.Carrier<TraitBasedActorFilter>();
        var driver = meadow.Carrier<OfferableQuestDriverActivity>(it => (it.rootQuestObject, it.actorFilterObject) = (errand, everybody))
            .Get<OfferableQuestDriverActivity>()!;
        Stage.Step();
        Assert.True(driver.Offer(Actors[0]));
        // Gives the errand at most 900 frames, 15 seconds at 60 a second, and ends early once the
        // last place is reached.
        for (int frame = 0; frame < 60 * 15 && places.Count > 0; frame++)
        {
            Stage.Step();
            // Looks at the head of the queue alone, so passing a later place too early doesn't
            // count.
            if (Vector3.Distance(Actors[0].Transform.Position, places.Peek()) < 0.3f)
            {
                places.Dequeue();
            }
        }

        // No frame passes between reaching the last place and these checks. The last quest's sound
        // must therefore have started, and the driver must have let go of the hero, in the very
        // frame that put it there.
        Assert.Empty(places);
        Assert.True(Stage.Get<SoundSystem>().FindGroup("sfx_pop")!.IsPlaying);
        Assert.False(meadow.Container.Require<ICastingService>().IsOwner(Actors[0], driver));
    }

    [Theory]
    [InlineData("walk")]
    [InlineData("jump")]
    [InlineData("swing")]
    [InlineData("path")]
    public void Who_is_taken_away_on_the_way_is_not_pulled_on(string way)
    {
        Scene meadow = Stage.Scenes.Active;
        Transform mark = new SceneObject("Mark", meadow.Create("Marks").Transform, new Vector3(6, 0, 2)).Transform;
        Transform branch = new SceneObject("Branch", mark, new Vector3(-2, 6, -2)).Transform;
        SceneObject errand = way switch
        {
            "walk" => meadow.Carrier<GoToQuest>(it => (it.goTo, it.target) = (Can.GoTo, mark)),
            "jump" => meadow.Carrier<JumpToQuest>(it => (it.jumpTo, it.target) = (Can.JumpTo, mark)),
            "swing" => meadow.Carrier<SwingToQuest>(it => (it.webAttachment, it.goToTarget) = (branch, mark)),
            _ => meadow.Carrier<DoPathQuest>(it => (it.pathPoints, it.duration) = ([mark], 2)),
        };
        var casting = meadow.Container.Require<ICastingService>();
        var everybody = meadow.Carrier<TraitBasedActorFilter>();
        var driver = meadow.Carrier<OfferableQuestDriverActivity>(it => (it.rootQuestObject, it.actorFilterObject) = (errand, everybody))
            .Get<OfferableQuestDriverActivity>()!;
        Stage.Step();
        Vector3 start = Actors[0].Transform.Position;
        Assert.True(driver.Offer(Actors[0]));
        // Waits up to 120 frames until the hero is 0.2 away from its start, so that it is taken
        // away in the middle of a movement and not before one.
        for (int frame = 0; frame < 120 && Vector3.Distance(start, Actors[0].Transform.Position) < 0.2f; frame++)
        {
            Stage.Step();
        }

        // Freed first and moved afterwards. A movement still at work would shift the hero within
        // the next second, which is why the final comparison has no tolerance.
        casting.Free(Actors[0], driver);
        Vector3 elsewhere = new(0, 0, -4);
        Actors[0].Transform.Position = elsewhere;
        Stage.Run(1);
        Assert.Equal(elsewhere, Actors[0].Transform.Position);
    }

    [Fact]
    public void Who_wakes_up_lets_others_snore_on()
    {
        MonoActor twin = CastFigure.Make(Heroes.Kippo).Spawn(new Vector3(-3, 0, 0), Quaternion.Identity).Get<MonoActor>()!;
        // The twin is spawned here and not by the base class, so it is made known to the casting
        // service by hand.
        Stage.Scenes.Active.Container.Require<ICastingService>().RegisterActor(twin);
        ISimpleBehaviour[] sleepers = [.. new[] { Actors[0], twin }.Select(actor => Can.Sleep.Run<ISimpleBehaviour>(actor).Behaviour!)];
        // Both sleepers are the same figure and share this one sound group. Stopping the first
        // must end its own snoring and leave the group playing for the second.
        SoundGroup snoring = Stage.Get<SoundSystem>().FindGroup("vo_Zbv_kippo_snore_loop")!;
        Array.ForEach(sleepers, sleeper => sleeper.Activate());
        Stage.Run(0.1f);
        sleepers[0].Stop();
        Stage.Run(0.1f);
        Assert.True(snoring.IsPlaying);
        sleepers[1].Stop();
        Stage.Run(0.1f);
        Assert.False(snoring.IsPlaying);
    }
}
