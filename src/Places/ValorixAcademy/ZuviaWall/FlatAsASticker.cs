using System.Collections;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>
/// Who is caught by the wall sticks to it, flat as a sticker, and goes along with it over the child's head. She comes down again like
/// a leaf, and is round with a plop.
/// </summary>
public sealed class FlatAsASticker : Component
{
    private const float Flatness = 0.04f;
    private const float SecondsToSail = 1.1f;
    private const float SecondsToPlop = 0.45f;
    private const float SailsFrom = 4.6f;

    private static readonly Vector3 OnTheWall = new(0, 0, -0.3f);

    [Required] public LeapingWall? wall;

    /// <summary>What is seen of her.</summary>
    [Required] public Transform? view;
    public string peelSound = "sfx_sticker_peels";
    public string plopSound = "sfx_sticker_plops";

    public bool IsFlat { get; private set; }

    /// <param name="home">Where she comes down.</param>
    public IEnumerator Ride(Vector3 home)
    {
        Vector3 round = view!.LocalScale;
        Vector3 stuck = Transform.Position with { Z = 0 } - wall!.look!.Position with { Z = 0 } + OnTheWall;
        IsFlat = true;
        view.LocalScale = round * new Vector3(1.12f, 1.06f, Flatness);
        while (!wall.IsOutOfSight)
        {
            Transform.Position = wall.look!.Position + stuck;
            yield return null;
        }

        Transform.PlaySound(peelSound);
        for (float share = 0; share < 1; share += Time.Delta / SecondsToSail)
        {
            float sway = MathF.Sin(share * MathF.Tau * 1.5f) * (1 - share);
            Transform.Position = home + new Vector3(sway * 1.1f, SailsFrom * (1 - share), 0);
            view.LocalRotation = Rotations.FromEuler(0, 0, sway * -38);
            yield return null;
        }

        Transform.Position = home;
        view.LocalRotation = Quaternion.Identity;
        Transform.PlaySound(plopSound);
        yield return view.ScaleTo(round, SecondsToPlop).Ease(Ease.OutElastic);
        IsFlat = false;
    }
}
