using R3;

namespace Bravonauts.Places.AtHome;

/// <summary>When the villain has been driven off, the neighbours look over the fence and cheer. Else they keep out of sight.</summary>
internal sealed class GardenNeighbours : Component
{
    private const float SecondsOfJoy = 2.4f;

    /// <summary>So low that the ground hides the tallest hat.</summary>
    private static readonly Vector3 Crouching = new(0, -2.6f, 0);

    /// <summary>Behind the fence, beside the gateway.</summary>
    private static readonly float[] Places = [-8.3f, -7.4f, -6.5f, -5.6f, -3.5f, -2.7f, 1.5f, 2.4f, 3.3f];

    /// <summary>Tells when he is beaten.</summary>
    [Required] public SceneObject? villain;
    [Required] public Spectators? people;

    private readonly SerialDisposable stay = new();

    public static void AddTo(Home home, SceneObject villain)
    {
        SceneObject neighbours = home.Scene.Create("Neighbours", Crouching);
        neighbours.Add<Spectators>(people => people.places = [.. Places.Select((x, i) => new Vector3(x, 0, 6.3f + i % 2 * 0.15f))]);
        home.Scene.Create("Fence watch").Add<GardenNeighbours>(it => (it.villain, it.people) = (villain, neighbours.Get<Spectators>()));
    }

    protected override void OnStart()
    {
        stay.AddTo(this);
        people!.SceneObject.SetActive(false);
        villain!.Get<IMissionTriggerSource>()!.Triggered.Subscribe(_ => LookOver()).AddTo(this);
    }

    private void LookOver()
    {
        people!.SceneObject.SetActive(true);
        people.Transform.MoveTo(Vector3.Zero, 0.5f).Ease(Ease.OutBack);
        people.Cheer(villain!.Transform.Position);
        stay.Disposable = After.Seconds(SecondsOfJoy)
            .Do(_ => people.Cheer(people.Transform.Position, "sfx_Zbv_crowd_small_cheers"))
            .Delay(SecondsOfJoy)
            .Do(_ => people.Transform.MoveTo(Crouching, 0.4f).Ease(Ease.InBack))
            .Delay(0.4f)
            .Subscribe(_ => people.SceneObject.SetActive(false));
    }
}
