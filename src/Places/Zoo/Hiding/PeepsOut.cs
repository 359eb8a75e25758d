using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>
/// Nobody hides as badly as an animal: two eyes blink in the dark, a tail sticks out and wags, and now and then somebody looks over the top.
/// </summary>
public sealed class PeepsOut : Component
{
    private const float SecondsUp = 1.6f;
    private const float Rise = 0.62f;

    /// <summary>How far below the top its head is.</summary>
    private const float Cover = 0.12f;
    private const float SecondsBetweenBlinks = 2.3f;
    private const float Wag = 16;

    [Required] public MonoSnapPeg? den;
    [Required] public Transform? top;

    /// <summary>Each kind has a tail of its own colour.</summary>
    public Dictionary<Trait, Color> furs = [];

    private readonly SerialDisposable life = new();
    private SceneObject eyes = null!;
    private SceneObject tail = null!;
    private Transform jack = null!;
    private SwingTween? blink;
    private Vector3 jackHome;
    private Vector3 home;

    /// <summary>Somebody wants to know whether it is safe.</summary>
    public void Peep()
    {
        Get<AnswersTouch>()!.Answer();
        Transform.PlaySound("sfx_nc_giggle");
        Transform spot = den!.Transform;
        spot.KillTweens();
        spot.MoveLocalTo(home + new Vector3(0, Rise, 0), 0.35f).Ease(Ease.OutBack)
            .OnComplete(() => spot.MoveLocalTo(home, 0.3f).Delay(SecondsUp).Ease(Ease.InBack));
    }

    /// <summary>Nobody at home.</summary>
    public void PopJack()
    {
        jack.KillTweens();
        jack.LocalPosition = jackHome;
        jack.SceneObject.SetActive(true);
        Transform.PlaySound("sfx_boing_small");
        jack.MoveLocalTo(jackHome + new Vector3(0, 0.85f, 0), 0.3f).Ease(Ease.OutBack)
            .OnComplete(() => jack.MoveLocalTo(jackHome, 0.25f).Delay(0.7f).Ease(Ease.InBack).OnComplete(() => jack.SceneObject.SetActive(false)));
    }

    protected override void OnStart()
    {
        life.AddTo(this);
        (eyes, tail, jack) = (SceneObject.Find("Eyes")!, SceneObject.Find("Tail")!, SceneObject.Find("Jack")!.Transform);
        (jackHome, home) = (jack.LocalPosition, den!.Transform.LocalPosition);
        jack.SceneObject.SetActive(false);
        den.PeggedActors.Subscribe(Show).AddTo(this);
    }

    private void Show(IActor? animal)
    {
        eyes.SetActive(animal != null);
        tail.SetActive(animal != null);
        life.Disposable = null;
        if (animal == null)
        {
            return;
        }

        den!.Transform.KillTweens();
        float height = animal.Place("drag").Y - animal.Place().Y;
        home.Y = MathF.Min(0, top!.LocalPosition.Y - Cover - height);
        den.Transform.LocalPosition = home;
        tail.Get<Renderer>()!.Overrides.SetColor("_Color", furs.FirstOrDefault(fur => animal.Has(fur.Key)).Value);
        Get<AnswersTouch>()!.Answer();
        Particles.DustPuff.Spawn(Transform.Position + new Vector3(0, 0.2f, -0.7f), Quaternion.Identity);
        life.Disposable = Disposable.Combine(
            Every.Seconds(SecondsBetweenBlinks).Subscribe(_ => Blink()),
            Every.Frame.Subscribe(_ => tail.Transform.LocalEulerAngles = new Vector3(0, 0, Wag * MathF.Sin(Time.Now * 6))));
    }

    private void Blink()
    {
        Transform pair = eyes.Transform;
        pair.CompleteTweens();
        blink?.Again();
        blink ??= pair.PunchScale(new Vector3(0, -0.9f, 0), 0.2f, vibrato: 1, elasticity: 0);
        pair.PunchPosition(new Vector3(Rng.Range(-0.08f, 0.08f), 0, 0), 1.4f, vibrato: 1, elasticity: 0);
    }
}
