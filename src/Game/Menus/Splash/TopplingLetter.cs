/*
 * Makes a letter somersault when touched, land upside down and come upright again with a second,
 * lower jump. Topple runs the whole sequence and pushes the neighbour's picture just before that
 * second jump. Each Somersault turns the picture by 180 degrees, so it takes both to set it right,
 * and isBusy keeps a touch from starting another in between.
 */
using System.Collections;
using System.Numerics;

namespace Bravonauts.Menus;

/// <summary>A letter that lands upside down when it is touched. Its neighbour nudges it right again.</summary>
public sealed class TopplingLetter : Component, IPointerDownHandler
{
    private const float SecondsInAir = 0.45f;

    /// <summary>What is seen of it. It turns about its own place.</summary>
    [Required] public Transform? picture;
    [Required] public TopplingLetter? neighbour;

    /// <summary>How high it jumps.</summary>
    public float height = 1;
    public string jumpSound = "sfx_flip";
    public string landingSound = "sfx_Zbv_brick_click_01";

    private bool isBusy;

    void IPointerDownHandler.OnPointerDown(PointerData data)
    {
        Transform.PlaySound(isBusy ? "sfx_tap" : jumpSound);
        if (!isBusy)
        {
            isBusy = true;
            StartRoutine(Topple());
        }
    }

    private IEnumerator Topple()
    {
        yield return StartRoutine(Somersault(height));
        yield return Wait.Seconds(0.25f);
        // Points from the neighbour to this letter: with this one at 3 and the neighbour at 1 it
        // is 1, so the neighbour jerks to the right, towards it.
        float way = MathF.Sign(Transform.Position.X - neighbour!.Transform.Position.X);
        neighbour.picture!.PunchPosition(new Vector3(way * height * 0.3f, 0, 0), 0.3f, vibrato: 2);
        yield return StartRoutine(Somersault(height * 0.4f));
        isBusy = false;
    }

    private IEnumerator Somersault(float rise)
    {
        // Not waited for, so the turn runs alongside the rise and the fall, which take half of the
        // 0.45 seconds each.
        picture!.RotateLocalTo(new Vector3(0, 0, 180), SecondsInAir, RotateMode.AddLocalAxes).Ease(Ease.InOutSine);
        yield return picture!.MoveLocalYTo(rise, SecondsInAir / 2).Ease(Ease.OutQuad);
        yield return picture!.MoveLocalYTo(0, SecondsInAir / 2).Ease(Ease.InQuad);
        Transform.PlaySound(landingSound);
    }
}
