using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>Stirs her chocolate and whistles. She tastes it when she is asked to, and finds back to it from wherever she was put.</summary>
internal sealed class Confectioner : ActivityController
{
    private const float SecondsBetweenLooks = 1;
    private const float SecondsOfSip = 1.5f;
    private const float SecondsOfJoy = 1.4f;
    private const float AtKettle = 0.3f;

    /// <summary>With the ladle's bowl at her mouth.</summary>
    private static readonly Quaternion Raised = Rotations.FromEuler(160, 0, 0);

    private static readonly AnimatorName IsStirring = "isBrushing";
    private static readonly AnimatorName IsTasting = "isDrinking";

    /// <summary>Behind the kettle.</summary>
    public Vector3 place;
    [Required] public Transform? ladle;

    private Civilian cook = null!;

    private bool IsThere => !cook.IsDragged && !cook.IsInAir && Vector3.Distance(cook.Transform.Position, place) < AtKettle;

    /// <summary>She was tapped or put down.</summary>
    public override void NextCivilianAction(Brickling character)
    {
        if (IsThere)
        {
            Taste();
        }
        else
        {
            GoHome();
        }
    }

    public void Taste()
    {
        if (IsThere)
        {
            StartRoutine(Sip());
        }
    }

    /// <summary>Something good has fallen into her chocolate.</summary>
    public void Cheer()
    {
        if (IsThere)
        {
            cook.BeginOrder();
            cook.Celebrate();
            cook.DoAfter(SecondsOfJoy, Stir);
        }
    }

    protected override void OnWake()
    {
        cook = Get<Civilian>()!;
        cook.HandleActivityChange(this);
    }

    protected override void OnStart() => StartRoutine(MissKettle());

    private void GoHome() => cook.GoToDestination(place, () => cook.TurnTo(place - Vector3.UnitZ, Stir));

    private void Stir() => StartRoutine(Busy(IsStirring, float.PositiveInfinity));

    private IEnumerator Sip()
    {
        ladle!.LocalRotation = Raised;
        cook.Transform.PlaySound("sfx_slurp");
        yield return StartRoutine(Busy(IsTasting, SecondsOfSip));
        ladle.LocalRotation = Quaternion.Identity;
        Cheer();
    }

    /// <summary>Until the time is over or she is told something else.</summary>
    private IEnumerator Busy(AnimatorName work, float seconds)
    {
        Order order = cook.BeginOrder();
        cook.Animator.SetBool(work, true);
        for (float elapsed = 0; elapsed < seconds && order.IsCurrent; elapsed += Time.Delta)
        {
            cook.ResetIdleTimeOut();
            yield return null;
        }

        cook.Animator.SetBool(work, false);
    }

    private IEnumerator MissKettle()
    {
        while (true)
        {
            if (cook.IsIdle() && !cook.IsDragged)
            {
                GoHome();
            }

            yield return Wait.Seconds(SecondsBetweenLooks);
        }
    }
}
