/*
 * Builds a doorbell and three hidden parts of a tongue, and plays the lick as one routine when the
 * bell is touched. Lick borrows the nearest humanoid on the ground, stretches the tongue to the
 * feet, raises the flap before the body and then takes both back in reverse order. The tip is
 * moved separately with the same times and easings, so that it stays at the end of whatever is
 * growing. The flag isOut lets one lick run at a time.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// Ring at the greedy house, and its carpet rolls out like a tongue, licks whoever is nearest from the boots to the hair, and rolls in again.
/// Who is licked stands still for it.
/// </summary>
public sealed class LickingCarpet : Activity
{
    private const float Reach = 9;
    private const float SecondsOut = 0.55f;
    private const float SecondsUp = 0.5f;
    private const float FaceToHair = 0.35f;

    private static readonly Color Red = Color.FromHex("E0486E");

    private static readonly Model Bell = new("Doorbell", make =>
    {
        make.IsOffGround = true;
        make.Can(0.2f, 0.08f, default, TreatLook.Candlelight, new Vector3(-90, 0, 0));
        make.Ball(new Vector3(0.12f, 0.12f, 0.08f), new Vector3(0, 0, -0.1f), Bright.Cherry);
    });

    /// <summary>One unit long, to be stretched.</summary>
    private static readonly Model Cloth = new("Tongue", make =>
    {
        make.Finish = Finish.Dull;
        // The block is centred at 0.5 and so reaches from 0 to 1 along Z. Scaling Z therefore
        // makes it grow away from its origin, and the scale equals the length in units.
        make.Block(new Vector3(0.9f, 0.05f, 1), new Vector3(0, 0, 0.5f), Red, round: 0.02f);
        make.Block(new Vector3(0.1f, 0.06f, 1), new Vector3(0, 0, 0.5f), Color.Lerp(Red, Bright.Ink, 0.2f), round: 0.02f);
    });

    private static readonly Model Roll = new("Tip of the tongue", make =>
    {
        make.IsOffGround = true;
        make.Can(0.2f, 0.9f, new Vector3(-0.45f, 0, 0), Red, new Vector3(0, 0, -90), round: 0.1f);
    });

    [Required] public Transform? tongue;

    /// <summary>What of it stands up before whoever is licked.</summary>
    [Required] public Transform? flap;
    [Required] public Transform? tip;

    private bool isOut;

    /// <param name="threshold">Where the tongue comes out.</param>
    internal static void AddTo(Scene scene, Vector3 threshold)
    {
        SceneObject tongue = Cloth.AddTo(scene, threshold);
        SceneObject flap = Cloth.AddTo(scene, threshold);
        SceneObject tip = Roll.AddTo(scene, threshold);
        tongue.SetActive(false);
        flap.SetActive(false);
        tip.SetActive(false);
        SceneObject bell = Bell.AddTo(scene, threshold + new Vector3(1, 1.15f, 0.1f));
        bell.AddTouchBox(default, new Vector3(0.6f, 0.6f, 0.5f));
        bell.Add<AnswersTouch>(it => it.soundGroup = "sfx_tot_doorbell");
        bell.Add<LickingCarpet>(it => (it.tongue, it.flap, it.tip) = (tongue.Transform, flap.Transform, tip.Transform));
    }

    /// <summary>
    /// Touches while the tongue is out are ignored, not queued.
    /// </summary>
    protected override void OnStart() =>
        Get<ITouchInputComponent>()!.OnPointerDown.Where(_ => !isOut).Subscribe(_ => StartRoutine(Lick())).AddTo(this);

    private IEnumerator Lick()
    {
        Vector3 mouth = tongue!.Position;
        // The squared distance gives the same order as the distance itself. The height limit
        // leaves out whoever is lifted or in the air.
        Stay? nearest = BorrowFirst(CastingService.AllActors
            .Where(actor => actor.Has(Traits.Humanoid) && actor.Place().Y < 0.3f && Vector3.Distance(actor.Place(), mouth) < Reach)
            .OrderBy(actor => Vector3.DistanceSquared(actor.Place(), mouth)));
        // Leaves before isOut is set, so the next touch can try again.
        if (nearest == null)
        {
            yield break;
        }

        isOut = true;
        Vector3 feet = nearest.Actor.Place() with { Y = mouth.Y };
        // Stops 0.35 short of the feet: for somebody 4 units away the tongue becomes 3.65 long.
        float length = Vector3.Distance(feet, mouth) - 0.35f;
        Vector3 way = (feet - mouth).Normalized();
        tongue.Rotation = tip!.Rotation = Rotations.Look(way);
        // Its Z axis points up and its top side faces the mouth, so scaling Z raises it from the
        // end of the tongue.
        flap!.SetPositionAndRotation(mouth + way * length, Rotations.Look(Vector3.UnitY, -way));
        // Shrunk before being shown, or the cloth would flash up at its former length.
        tongue.LocalScale = flap.LocalScale = new Vector3(1, 1, 0.01f);
        Show(true);
        tongue.PlaySound("sfx_tot_lick");
        tip.Position = mouth + new Vector3(0, 0.15f, 0);
        // Not waited for: it runs along with the stretching in the next statement, which has the
        // same duration and easing.
        tip.MoveTo(mouth + way * length + new Vector3(0, 0.15f, 0), SecondsOut).Ease(Ease.OutQuad);
        yield return tongue.ScaleZTo(length, SecondsOut).Ease(Ease.OutQuad);

        nearest.FreeAfter(Can.Laugh.Play(nearest.Actor));
        float hair = nearest.Actor.Place("face").Y + FaceToHair;
        // The flap grows from the height of the mouth, the tip moves to a world height. With the
        // mouth at 0 and the face at 1.2, both reach 1.55.
        flap.ScaleZTo(hair - mouth.Y, SecondsUp).Ease(Ease.InOutSine);
        yield return tip.MoveYTo(hair, SecondsUp).Ease(Ease.InOutSine);
        flap.ScaleZTo(0.01f, SecondsUp * 0.6f).Ease(Ease.InOutSine);
        yield return tip.MoveYTo(mouth.Y + 0.15f, SecondsUp * 0.6f).Ease(Ease.InOutSine);

        tongue.PlaySound("sfx_tot_lick");
        tip.MoveTo(mouth + new Vector3(0, 0.15f, 0), SecondsOut).Ease(Ease.InQuad);
        yield return tongue.ScaleZTo(0.01f, SecondsOut).Ease(Ease.InQuad);
        Show(false);
        isOut = false;
    }

    private void Show(bool isSeen)
    {
        tongue!.SceneObject.SetActive(isSeen);
        flap!.SceneObject.SetActive(isSeen);
        tip!.SceneObject.SetActive(isSeen);
    }
}
