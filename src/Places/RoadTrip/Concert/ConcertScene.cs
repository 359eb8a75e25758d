using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>The concert without the road.</summary>
public static class ConcertScene
{
    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<TouchSounds>();
        PlaySetCamera.AddTo(scene, ConcertStage.Middle + ConcertStage.BandEye, ConcertStage.BandPitch);
        ConcertStage stage = ConcertStage.AddTo(scene, services);
        stage.Concert.Add<SaysHello>(it => it.heroes = [.. stage.Actors.Take(3)]);

        // Below the little house.
        SceneObject corner = GameScreen.AddExit(scene, out Button leave);
        leave.SceneObject.Get<Image>()!.Box.AnchoredPosition -= new Vector2(0, 130);
        corner.SetActive(true);
        scene.Create("Way to the road").Add<LeavesForRoad>(it => it.leave = leave);
    }
}

/// <summary>Who waits before the stage doesn't just stand there.</summary>
internal sealed class SaysHello : Component
{
    private static readonly BehaviourDescriptor[] Moves = [Can.Do(Emotions.Encourage), Can.Wave, Can.Do(Emotions.StrikePose)];

    public List<MonoActor> heroes = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart() => After.Seconds(0.15f).Subscribe(_ =>
    {
        for (int i = 0; i < heroes.Count; i++)
        {
            Moves[i % Moves.Length].Suggest(castingService, heroes[i]).Subscribe().AddTo(this);
        }
    }).AddTo(this);
}
