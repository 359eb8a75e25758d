using Bravonauts.Areas;
using Bravonauts.Quests;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Everything that the rescue of the cats needs: cats, bubbles, hoverboards, how the heroes come in, and the row of faces.</summary>
internal static class CatRescue
{
    /// <summary>A level never has more cats. All of them are to be fetched, so that nobody is left behind.</summary>
    private const int MostCats = 5;
    private const float BubbleRadius = 0.95f;

    /// <summary>
    /// Along the ground, and to where they float. The foremost leaves first, and each takes a steeper way than the one before: so no bubble
    /// hides another, or the cat that stays in the picture. One leaves to the left, as cats wait on both sides.
    /// </summary>
    private static readonly (float From, Vector2 To)[] Taken =
        [(4.4f, new(27, 5)), (2.4f, new(21, 10)), (0.4f, new(-8, 15)), (6.4f, new(30, 3)), (8.4f, new(33, 2))];

    private static readonly Model BubbleLook = new("Bubble", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glass;
        make.Ball(BubbleRadius, default, Bright.White.WithAlpha(0.7f));

        // Light from a window that isn't there, as in every bubble.
        make.Finish = Finish.Glowing;
        make.Tube([.. Enumerable.Range(0, 7).Select(static i => Rim(2.1f + i * 0.14f))], 0.045f, Color.White, steps: 2);
        make.Ball(0.06f, Rim(3.25f), Color.White);
        make.Ball(0.045f, Rim(-0.6f), Color.White);
    });

    private static readonly Model BoardLook = new("Hoverboard", make =>
    {
        make.IsOffGround = true;
        make.Turned([new(0, -0.16f), new(0.45f, -0.14f), new(0.78f, 0), new(0.72f, 0.08f), new(0, 0.08f)], default, Bright.Lime, sides: 28);
        make.Turned([new(0.5f, 0.07f), new(0.6f, 0.07f), new(0.6f, 0.1f), new(0.5f, 0.1f)], default, Bright.Cream, sides: 28, round: 0.01f);
        make.Finish = Finish.Glowing;
        make.Can(0.34f, 0.05f, new Vector3(0, -0.2f, 0), Calm.LampLight, round: 0.01f);
        make.Spot("Stand", new Vector3(0, 0.08f, 0));
    });

    public static void AddTo(Scene scene, List<SceneObject> levels, params ReadOnlySpan<MonoActor> heroes)
    {
        SceneEvent confetti = new() { Name = "Confetti" };
        Party.AddConfetti(scene, confetti, depth: 7);
        List<KippoCatRescueLevelManager.PersistentActorPositionMapping> entrances = [];
        foreach (MonoActor hero in heroes)
        {
            entrances.Add(Entrance(scene, hero, 0.9f + 0.5f * entrances.Count));
        }

        scene.Create("Cat rescue").Add<KippoCatRescueLevelManager>(it =>
        {
            it.levelSpawner = it.SceneObject.Add<RandomCompletableLevelSpawner>(spawner =>
                (spawner.completableLevelPrefabs, spawner.root) = (levels, scene.Create("Level").Transform));
            (it.ground, it.persistentActorMappings) = (scene.FindAll<NavSurface>().Single(), entrances);
            (it.rescueCounterController, it.screenBlocker) = (RescueScreen.AddCounter(scene), RescueScreen.AddBlocker(scene));
            (it.leftDragBoundary, it.rightDragBoundary, it.offscreenSpawnPoint) =
                (scene.Point(default), scene.Point(default), scene.Point(new Vector3(0, 30, 0)));
            it.custsceneCatPositionMappings = [.. Enumerable.Range(0, MostCats).Select(i => new KippoCatRescueLevelManager.CutsceneCatPositionMapping
            {
                spawnPoint = scene.Point(new Vector3(Taken[i].From, 0, -2.4f)),
                endPoint = scene.Point(new Vector3(Taken[i].To, -1)),
            })];
            (it.minToRescue, it.maxToRescue) = (MostCats, MostCats);
            it.forceFieldPrefab = MakeBubble();
            it.areaPrefab = MakeArea();
            it.hoverboardPrefab = MakeBoard();
            it.actorPrefab = MakeCat();
            it.catReactionQuestObject = scene.Carrier<DoEphemeralBehaviourQuest>(quest => quest.ephemeralBehaviour = Can.NegativeReaction);
            (it.rescuedOneShotSceneEvent, it.confettiOneShotSceneEvent) = (new SceneEvent { Name = "Cat rescued" }, confetti);
        });
    }

    /// <summary>On a line of yarn from above the picture to where it stands.</summary>
    private static KippoCatRescueLevelManager.PersistentActorPositionMapping Entrance(Scene scene, MonoActor hero, float delay)
    {
        Vector3 place = hero.Transform.Position;
        Vector3 start = new(place.X + 5, 12.5f, place.Z);

        // Until curtains and veils are open.
        SceneObject wait = scene.Carrier<DoNothingQuest>(quest => quest.randomTime.value = delay);
        SceneObject swing = scene.Carrier<SwingToQuest>(quest =>
            (quest.goToTarget, quest.webAttachment) =
                (scene.Point(place), scene.Point(new Vector3(place.X + 1.5f, GymSet.WireHeight, place.Z))));
        SceneObject landing = scene.Carrier<DoEphemeralBehaviourQuest>(fall => fall.ephemeralBehaviour = Can.Fall);
        return new()
        {
            actor = hero,
            startingLocation = scene.Point(start),
            questObject = scene.Carrier<ChainedQuests>(chain =>
            chain.quests = [wait, swing, landing])
        };
    }

    private static MonoActor MakeCat()
    {
        SceneObject cat = CastFigure.Make(Animals.Cat with { Size = 0.86f });
        PuffsUp.AddTo(cat);
        return cat.Get<MonoActor>()!;
    }

    private static SceneObject MakeBubble()
    {
        SceneObject bubble = BubbleLook.Make();

        // The sun's glint would lie on the cat's face.
        bubble.Get<MeshRenderer>()!.Overrides.SetFloat("_Smoothness", 0);
        bubble.AddTouchBox(default, new Vector3(2 * BubbleRadius));
        bubble.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_balloon_rub", new Vector3(0.14f, -0.14f, 0.14f)));
        bubble.Add<CallsForHelp>();
        return bubble;
    }

    /// <summary>Deep enough for whoever hangs from a finger, or swings by before the ledges.</summary>
    private static MonoArea MakeArea()
    {
        SceneObject around = new("Around a cat") { Layer = Layers.IgnoreRays };
        return around.Add<MonoArea>(it =>
        {
            it.areaCollider = around.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(2.6f, 2.4f, 7), true));
            it.additonalAnchorsToCheck = ["drag", "hold"];
        });
    }

    private static SceneObject MakeBoard()
    {
        SceneObject board = BoardLook.Make();
        board.Find("Stand")!.Add<MonoSnapPeg>();
        return board;
    }

    /// <summary>On the front of a bubble, near its edge.</summary>
    private static Vector3 Rim(float angle) => new Vector3(MathF.Cos(angle) * 0.78f, MathF.Sin(angle) * 0.78f, -0.6f) * BubbleRadius;
}

/// <summary>On a cat's bubble: a tap lets a hero swing there.</summary>
internal sealed class CallsForHelp : Component
{
    /// <summary>From the middle of the bubble to the feet of a hero who reaches into it.</summary>
    private static readonly Vector3 Beside = new(-0.9f, -1, -0.5f);

    [Inject]
    private readonly GymWays ways = null!;

    protected override void OnStart() =>
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => ways.Send(Transform.Position + Beside)).AddTo(this);
}
