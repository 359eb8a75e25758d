using Bravonauts.Menus;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// Hangs the concert behind the road: <c>ConcertVisit.AddTo(scene, services)</c> once, and <see cref="PutStage"/> on a piece of road at
/// which the heroes stop. A tap on the stage there closes the curtain over the road.
/// </summary>
internal static class ConcertVisit
{
    /// <summary>As seen from the road: the real one is larger.</summary>
    private const float SizeFromRoad = 0.58f;

    /// <param name="services">The object of <see cref="PlaySetServices"/>, with <see cref="TouchSounds"/>.</param>
    public static void AddTo(Scene scene, SceneObject services)
    {
        ConcertStage stage = ConcertStage.AddTo(scene, services);
        List<SceneObject> sleepers = [stage.Concert, .. stage.Things];
        sleepers.ForEach(static sleeper => sleeper.SetActive(false));

        Canvas canvas = scene.Create("Concert's curtain").AddCanvas(10);
        Animator hanging = Curtains.AddTo(canvas, CurtainCloth.Kippo).Get<Animator>()!;
        canvas.SceneObject.Add<CurtainController>(it => it.animator = hanging);
        SceneObject corner = GameScreen.AddExit(scene, out Button leave);
        scene.Create("Way to the concert").Add<ConcertTransitionManager>(it =>
        {
            (it.concertBossBattleManager, it.concertCameraTargetObject) = (stage.Manager, stage.Camera);
            (it.curtainControllerObject, it.backButton, it.backButtonObject) = (canvas.SceneObject, leave, corner);
            (it.sleepers, it.roadOnly) = (sleepers, [scene.Find("Sky dome")!]);

            // Whoever goes there has stopped before, and hears no wind of the road.
            (it.fadeOutRoadCustomEvent, it.fadeInRoadCustomEvent) = ("fade_out_camping_atmos", "fade_in_camping_atmos");
        });
    }

    /// <summary>The stage as one sees it from the road.</summary>
    /// <param name="at">Where its lid stands on the piece of road.</param>
    public static SceneObject PutStage(SceneObject piece, Vector3 at)
    {
        SceneObject stage = ConcertSet.MakeFromAfar(piece.Transform, at, SizeFromRoad);
        stage.AddTouchBox(new Vector3(0.3f, 4.2f, -2), new Vector3(22, 9, 9));
        stage.AnswerTouch("sfx_concert_speaker", Particles.Notes, new Vector3(0, 8, -2));
        AnswersTouch calls = stage.Get<AnswersTouch>()!;
        stage.Add<ConcertStopTimeoutAndTransitionTrigger>(it =>
        {
            it.tappable = stage.Get<TouchInputComponent>();
            it.onTimeout.Call(calls, static toy => toy.Answer());
        });
        return stage;
    }
}
