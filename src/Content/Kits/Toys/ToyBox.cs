using System.Collections;
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Seats;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A box that swallows toys. When it is touched, its lid opens and the toy jumps out again; from an empty box springs a puppet.
/// </summary>
public sealed class ToyBox : Component
{
    private const float SecondsOpen = 1.4f;

    /// <summary>In degrees.</summary>
    private static readonly Vector3 Open = new(105, 0, 0);

    [Required] public Transform? lid;

    /// <summary>What holds the toys inside.</summary>
    [Required] public ComposablePeggedActivity? inside;
    [Required] public Transform? puppet;

    [Inject]
    private readonly ICastingService castingService = null!;

    private bool isBusy;

    protected override void OnStart()
    {
        puppet!.LocalScale = Vector3.Zero;
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Do(Surprise())).AddTo(this);
        inside!.Actors.Subscribe(_ => Do(Swallow())).AddTo(this);
    }

    /// <summary>One thing after the other: a box that is moving only wobbles.</summary>
    private void Do(IEnumerator deed)
    {
        if (isBusy)
        {
            Transform.PlaySound("sfx_boing_small");
            return;
        }

        isBusy = true;
        StartRoutine(deed);
    }

    private IEnumerator Surprise()
    {
        Transform.PlaySound("sfx_Zbv_toybox_open");
        Transform.PunchScale(new Vector3(0.05f, -0.08f, 0.05f), 0.4f, vibrato: 5);
        yield return lid!.RotateLocalTo(Open, 0.25f).Ease(Ease.OutBack);
        if (inside!.snapPegs.Find(peg => peg.PeggedActors.Value != null) is { } peg)
        {
            ThrowOut(peg);
            yield return Wait.Seconds(SecondsOpen / 2);
        }
        else
        {
            Transform.PlaySound("sfx_boing");
            Particles.Confetti.Spawn(puppet!.Position, Quaternion.Identity);
            yield return puppet.ScaleTo(1, 0.7f).Ease(Ease.OutElastic);
            yield return puppet.PunchRotation(new Vector3(0, 0, 25), SecondsOpen, vibrato: 6);
            yield return puppet.ScaleTo(0, 0.15f).Ease(Ease.InQuad);
        }

        yield return Shut();
    }

    private IEnumerator Swallow()
    {
        lid!.LocalEulerAngles = Open;
        yield return Wait.Seconds(0.25f);
        yield return Shut();
        Particles.DustPuff.Spawn(lid.Position, Quaternion.Identity);
    }

    private IEnumerator Shut()
    {
        yield return lid!.RotateLocalTo(Vector3.Zero, 0.25f).Ease(Ease.InQuad);
        Transform.PlaySound("sfx_Zbv_toybox_close");
        isBusy = false;
    }

    /// <summary>Onto the ground before the box. The child may catch it on its way.</summary>
    private void ThrowOut(MonoSnapPeg peg)
    {
        IActor toy = peg.PeggedActors.Value!;
        peg.UnpegActor();
        Transform.PlaySound("sfx_whoosh");
        toy.GetActorComponent<IAnchoringComponent>()!
            .JumpToTarget(Transform.Position + new Vector3(Rng.Range(-1.2f, 1.2f), 0, -2.4f), 1.6f, 0.7f, Ease.Linear)
            .WhileOwned(castingService, toy, inside!)
            .Subscribe(_ => inside!.OfferToFree(toy))
            .AddTo(this);
    }
}
