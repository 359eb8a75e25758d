/*
 * Keeps whoever is pegged to the den hidden behind a top edge and lets it look over. A new
 * occupant sinks the den's resting place as far as its height demands; Peep raises the den from
 * there and lets it down again, while PopJack sends Jack up instead. Both start from places that
 * OnStart reads, so it has to run first.
 */
using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>Now and then somebody who hides looks over the top.</summary>
public sealed class PeepsOut : Component
{
    private const float SecondsUp = 1.6f;
    private const float Rise = 0.62f;

    /// <summary>How far below the top its head is.</summary>
    private const float Cover = 0.12f;

    [Required] public MonoSnapPeg? den;
    [Required] public Transform? top;

    private Transform jack = null!;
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
        // A pop may come while the last one still runs, so Jack starts again from his resting
        // place and does not climb higher each time.
        jack.KillTweens();
        jack.LocalPosition = jackHome;
        jack.SceneObject.SetActive(true);
        Transform.PlaySound("sfx_boing_small");
        jack.MoveLocalTo(jackHome + new Vector3(0, 0.85f, 0), 0.3f).Ease(Ease.OutBack)
            .OnComplete(() => jack.MoveLocalTo(jackHome, 0.25f).Delay(0.7f).Ease(Ease.InBack).OnComplete(() => jack.SceneObject.SetActive(false)));
    }

    protected override void OnStart()
    {
        jack = SceneObject.Find("Jack")!.Transform;
        (jackHome, home) = (jack.LocalPosition, den!.Transform.LocalPosition);
        jack.SceneObject.SetActive(false);
        den.PeggedActors.Subscribe(Show).AddTo(this);
    }

    private void Show(IActor? animal)
    {
        if (animal == null)
        {
            return;
        }

        den!.Transform.KillTweens();
        float height = animal.Place("drag").Y - animal.Place().Y;
        // Den and top are compared by local height, so they need the same parent space. With the
        // top at 1, an animal 1.2 high gives 1 - 0.12 - 1.2 = -0.32; one 0.5 high gives 0.38,
        // which is held at 0.
        home.Y = MathF.Min(0, top!.LocalPosition.Y - Cover - height);
        den.Transform.LocalPosition = home;
        Get<AnswersTouch>()!.Answer();
        Particles.DustPuff.Spawn(Transform.Position + new Vector3(0, 0.2f, -0.7f), Quaternion.Identity);
    }
}
