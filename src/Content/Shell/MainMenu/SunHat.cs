/*
 * Plays the joke of the slipping rays as one routine, started when the sun reports spam tapping.
 * The routine only changes slip, through tweens, and OnUpdate turns slip into the rays' position
 * in each frame. The gull is moved in world space around this object and is switched on by Fly and
 * off at the end.
 */
using System.Collections;
using System.Numerics;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>Wound up too far, the sun gets its rays over its eyes like a hat. A gull comes and tugs them up again.</summary>
public sealed class SunHat : Component
{
    private const int Tugs = 3;
    private static readonly Vector3 OverTheEyes = new(0, -2.25f, -1.1f);
    private static readonly Vector3 Beside = new(9, 6, -1.4f);
    private static readonly Vector3 Above = new(0.1f, 1.9f, -1.4f);

    [Required] public Sky_Sun? sun;
    [Required] public Transform? rays;

    /// <summary>Hidden until it is needed.</summary>
    [Required] public SceneObject? gull;

    /// <summary>
    /// Holds off a second routine while one runs. It is cleared as the very last step, after which
    /// further tapping can start the joke again.
    /// </summary>
    private bool isOn;
    /// <summary>
    /// 0 is in place and 1 is over the eyes. Ease.OutBack can carry it a little past its goal.
    /// </summary>
    private float slip;

    protected override void OnUpdate()
    {
        if (!isOn && sun!.IsSpamTapping)
        {
            isOn = true;
            StartRoutine(SlipAndMend());
        }

        // Undoes this object's own turn, so that the rays slip downwards however far it is wound.
        // After half a turn about z the local offset is +2.25 in y, which is still down as seen
        // from outside.
        rays!.LocalPosition = Vector3.Transform(OverTheEyes * slip, Quaternion.Inverse(Transform.LocalRotation));
    }

    private IEnumerator SlipAndMend()
    {
        yield return Wait.Seconds(1.4f);
        Transform.PlaySound("sfx_boing");
        yield return SlipTo(1, 0.45f, Ease.OutBounce);
        yield return Wait.Seconds(0.8f);
        yield return Fly(Beside, Above, 1.5f, Ease.OutSine);
        for (int tug = 1; tug <= Tugs; tug++)
        {
            Transform.PlaySound("sfx_boing_small");
            gull!.Transform.MoveTo(Transform.Position + Above + new Vector3(0, 0.5f * tug, 0), 0.3f).Ease(Ease.OutBack);
            // Leaves 0.88, then 0.76, and the last tug springs all the way back to 0.
            yield return SlipTo(tug == Tugs ? 0 : 1 - 0.12f * tug, 0.35f, Ease.OutBack);
            yield return Wait.Seconds(0.2f);
        }

        Transform.PlaySound("sfx_seagull");
        // Starts from where the last tug left the bird, since Fly sets the position first and
        // would otherwise make it jump.
        yield return Fly(gull!.Transform.Position - Transform.Position, Beside with { X = -Beside.X }, 2, Ease.InSine);
        gull.SetActive(false);
        isOn = false;
    }

    private Tween SlipTo(float share, float seconds, Ease ease) =>
        Tweens.Value(() => slip, value => slip = value, share, seconds).Ease(ease).Target(this);

    private Tween Fly(Vector3 from, Vector3 to, float seconds, Ease ease)
    {
        Transform bird = gull!.Transform;
        bird.Position = Transform.Position + from;
        bird.EulerAngles = new Vector3(0, to.X > from.X ? 120 : -120, 0);
        gull.SetActive(true);
        return bird.MoveTo(Transform.Position + to, seconds).Ease(ease);
    }
}

/// <summary>Keeps a face upright on something that turns.</summary>
public sealed class StaysUpright : Component
{
    protected override void OnLateUpdate() => Transform.Rotation = Quaternion.Identity;
}
