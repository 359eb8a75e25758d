/*
 * Prepares the hall's camera and the show in which lamps flicker and heroes drop in. AddCamera
 * runs first and returns the point that the camera follows; AddTo hands that point to a
 * ValorixTrainingIntroActivity, together with the lamps, the heroes' places and their entrances.
 * The activity does the playing, while the code here only fills its fields. AddTo needs at least
 * one hero, already standing in place, and a scene that holds a "Sun" and a KeepsWidth.
 */
using Bravonauts.Cameras;
using Bravonauts.Menus;
using Bravonauts.Quests;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Lamps flicker in the dark, and the heroes drop in.</summary>
internal static class HallIntro
{
    public const float FieldOfView = 28;

    /// <summary>Where the camera stays.</summary>
    public static readonly Vector3 CameraEnd = new(0, 3.6f, -14);

    private const float Pitch = 5;
    private const int LampsInAGroup = 2;

    /// <summary>The curtain takes half of it to open. Nobody likes to look into an empty hall for long.</summary>
    private const float SecondsOfDusk = 1.8f;

    /// <summary>Near the lamps.</summary>
    private static readonly Vector3 CameraStart = new(0, 6.2f, -9.5f);

    /// <summary>
    /// Full in the middle and gone at distance 1. Squaring makes it fade quickly: halfway out, 0.5
    /// squared leaves a quarter.
    /// </summary>
    private static readonly Sprite Shine = new(Dots.Stencil("Lamp shine", 64, static place => MathF.Pow(MathF.Max(0, 1 - place.Length()), 2)));

    /// <returns>What the camera follows.</returns>
    public static Transform AddCamera(Scene scene)
    {
        Transform follow = scene.Point(CameraEnd);
        PlaySetViews.AddToRoom(scene, CameraEnd, Pitch, FieldOfView, follow);
        return follow;
    }

    public static void AddTo(Scene scene, HallSet set, Transform follow, IReadOnlyList<MonoActor> heroes)
    {
        // Keeps the order of the heroes, which becomes the order of their entrances. The first one
        // is also the child's hero.
        List<ValorixTrainingIntroActivity.ActorQuestMapping> entrances = [.. heroes.Select(hero => Entrance(scene, hero))];
        SceneObject blocker = scene.AddBlocker();
        scene.Create("Intro").Add<ValorixTrainingIntroActivity>(intro =>
        {
            intro.mainMenuScene = UICONST.GetSceneName(SceneName.MainMenu);
            intro.cameraTarget = follow;
            intro.initialCameraPosition = scene.Point(CameraStart);
            intro.finalCameraPosition = scene.Point(CameraEnd);
            intro.cameraPanDuration = SecondsOfDusk;
            intro.timeBeforeLightSound = SecondsOfDusk / 2;
            // Both places are worked out from where the hero stands right now, so heroes must not
            // be moved before this runs.
            intro.positionMappings = [.. heroes.Select(hero => new ActorStartPositionMapping
            {
                actor = hero,
                StartIntroPosition = scene.Point(AbovePicture(scene, hero.Transform.Position)),
                StartNonIntroPosition = scene.Point(hero.Transform.Position),
            })];
            (intro.questMappings, intro.activeActorQuest) = (entrances, entrances[0]);
            // Neighbouring lamps switch in pairs. Six lamps make three groups, with pauses of
            // 0.09, 0.14 and 0.19 seconds, so the flicker has no even beat.
            intro.lightGroups = [.. set.Lamps.Chunk(LampsInAGroup)
                .Select((lamps, i) => new LightGroup { lights = [.. lamps.Select(AddShine)],
                    delayBetweenLightSwitches = 0.09f + i * 0.05f })];
            intro.directionalLight = scene.Find("Sun")!.Get<Light>();
            // Stays off until the activity turns on the level lights, which it does with or
            // without the show.
            intro.directionalLight!.Enabled = false;
            (intro.mainOverlay, intro.blocker) = (scene.AddDarkness(AcademyRooms.Darkness.WithAlpha(0.5f)), blocker);
        });
    }

    /// <summary>A tall window shows more of what is above.</summary>
    private static Vector3 AbovePicture(Scene scene, Vector3 place)
    {
        KeepsWidth view = scene.FindAll<KeepsWidth>(includeInactive: true)[0];
        // How much the picture's upper edge rises for each unit of distance. Were that edge 14
        // degrees up, Pitch would leave 9, a rise of about 0.158. For a hero at z = -1.5 the edge
        // is then at about 7.47 from CameraStart and 5.58 from CameraEnd; the higher one counts,
        // plus 0.1. As the camera glides straight between the two, the hero is hidden all the way.
        float rise = MathF.Tan(float.DegreesToRadians(view.UpperEdge(FieldOfView, scene.Stage.Get<Screen>().Aspect) - Pitch));
        return place with { Y = MathF.Max(EdgeSeenFrom(CameraStart), EdgeSeenFrom(CameraEnd)) + 0.1f };

        float EdgeSeenFrom(Vector3 eye) => eye.Y + (place.Z - eye.Z) * rise;
    }

    private static SpriteRenderer AddShine(SceneObject lamp) => new SceneObject("Shine", lamp.Transform, new Vector3(0, -0.1f, -0.5f))
        .Add<SpriteRenderer>(it => (it.sprite, it.size, it.color) = (Shine, new Vector2(2.6f), Calm.LampLight));

    /// <summary>
    /// The chain holds the fall first and the greeting second. The activity waits for the quest's
    /// end, or for its time limit, before it frees the heroes.
    /// </summary>
    private static ValorixTrainingIntroActivity.ActorQuestMapping Entrance(Scene scene, MonoActor hero) => new()
    {
        actor = hero,
        questObject = scene.Carrier<ChainedQuests>(chain => chain.quests =
        [
            scene.Carrier<DoEphemeralBehaviourQuest>(fall => fall.ephemeralBehaviour = Can.FromHigh),
            scene.Carrier<DoEphemeralBehaviourQuest>(greeting => greeting.ephemeralBehaviour = Can.ShowOff),
        ]),
        ps = scene.Create("Entrance").AddParticles("Burst", hero.Transform.Position, burst =>
        {
            Particles.MakeConfetti(burst);
            // Set after MakeConfetti, so that its settings cannot bring the looping back.
            burst.loops = false;
        }),
    };
}
