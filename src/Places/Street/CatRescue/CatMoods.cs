using Bravonauts.Content.Figures.Faces;
using Bravonauts.Faces;

namespace Bravonauts.Places.Street;

/// <summary>
/// What the cat thinks of it all. It struggles in somebody's arms until it finds them warm, and purrs. On its branch it answers whoever
/// touches it.
/// </summary>
internal sealed class CatMoods : Component
{
    private const float SecondsOfStruggle = 1.3f;

    private static readonly AnimatorName IsHanging = "isHanging";
    private static readonly AnimatorName HangingMood = "hangingMood";

    private static readonly (AnimatorName Gesture, string Voice)[] Answers =
        [("Wave", "vo_Zbv_cat_meow"), ("Happy", "vo_Zbv_cat_happy"), ("Laugh", "vo_Zbv_cat_happy")];

    private Cat cat = null!;
    private FacialExpressionsComponent faces = null!;
    private Claws claws = null!;
    private PlayingSound? purr;
    private Place place;
    private float calmAt;
    private int answers;

    private enum Place
    {
        OnItsWay,
        InArms,
        OnBranch,
    }

    /// <summary>A finger has touched it.</summary>
    public void Answer()
    {
        (AnimatorName gesture, string voice) = Answers[answers++ % Answers.Length];
        cat.Animator.SetTrigger(gesture);
        Transform.PlaySound(voice);
    }

    /// <summary>A finger wants to take it down.</summary>
    public void HoldOn()
    {
        cat.Animator.SetTrigger("LooseBallance");
        Transform.PlaySound("vo_Zbv_cat_cross");
    }

    protected override void OnStart() => (cat, faces, claws) = (Get<Cat>()!, Get<FacialExpressionsComponent>()!, Get<Claws>()!);

    protected override void OnUpdate()
    {
        Place now = cat.Holder != null ? Place.InArms : cat.IsOnPerch ? Place.OnBranch : Place.OnItsWay;
        if (now != place)
        {
            Leave();
            Enter(now);
        }
        else if (Time.Now > calmAt && place == Place.InArms && purr == null)
        {
            Snuggle();
        }
    }

    private void Enter(Place now)
    {
        place = now;
        claws.Enabled = now == Place.OnBranch;

        // In somebody's arms a finger on it has whoever carries it.
        Get<HeardWhenTouched>()!.Enabled = now != Place.InArms;
        if (now == Place.InArms)
        {
            calmAt = Time.Now + SecondsOfStruggle;
            cat.Animator.SetFloat(HangingMood, -1);
            cat.Animator.SetBool(IsHanging, true);
            Transform.PlaySound("vo_Zbv_cat_cross");
        }
    }

    private void Leave()
    {
        cat.Animator.SetBool(IsHanging, false);
        if (purr != null)
        {
            purr.Stop();
            purr = null;
            faces.RemoveMood(Expressions.Happy);
        }
    }

    private void Snuggle()
    {
        cat.Animator.SetBool(IsHanging, false);
        faces.AddMood(Expressions.Happy);
        purr = Transform.StartSound("vo_Zbv_cat_purr_loop");
    }
}
