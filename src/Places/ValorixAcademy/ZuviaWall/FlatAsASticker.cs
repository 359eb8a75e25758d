using System.Collections;
using Bravonauts.Behaviours;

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
    private const float BeforeTheWall = -0.3f;

    [Required] public LeapingWall? wall;

    /// <summary>What is seen of her.</summary>
    [Required] public Transform? view;

    /// <summary>White, and a little larger than she is.</summary>
    [Required] public SpriteRenderer? paper;
    [Required] public Animator? anim;
    public string peelSound = "sfx_sticker_peels";
    public string plopSound = "sfx_sticker_plops";

    private Vector3? placeOnWall;

    /// <summary>What is as thin as paper would throw its shadow onto itself.</summary>
    private Renderer[] parts = [];

    public bool IsFlat { get; private set; }

    /// <param name="home">Where she comes down.</param>
    public IEnumerator Ride(Vector3 home)
    {
        Vector3 round = view!.LocalScale;
        IsFlat = true;
        Array.ForEach(parts, static part => part.castsShadow = false);

        // What sticks to a wall doesn't lean back when the wall sets off.
        SoftBody body = Get<SoftBody>()!;
        body.Enabled = false;
        body.body!.LocalRotation = Quaternion.Identity;
        paper!.sprite = WallPoses.Named(anim!.CurrentState().Name).Sticker;
        paper.SceneObject.SetActive(true);
        view.LocalScale = round * new Vector3(1.12f, 1.06f, Flatness);
        placeOnWall = (Transform.Position - wall!.look!.Position) with { Z = BeforeTheWall };
        yield return Wait.Until(() => wall.IsOutOfSight);
        placeOnWall = null;

        Transform.PlaySound(peelSound);
        for (float share = 0; share < 1; share += Time.Delta / SecondsToSail)
        {
            float sway = MathF.Sin(share * MathF.Tau * 1.5f) * (1 - share);
            Transform.Position = home + new Vector3(sway * 1.1f, SailsFrom * (1 - share), 0);
            Tilt(sway * -38);
            yield return null;
        }

        Transform.Position = home;
        Tilt(0);
        paper.SceneObject.SetActive(false);
        Transform.PlaySound(plopSound);
        yield return view.ScaleTo(round, SecondsToPlop).Ease(Ease.OutElastic);
        Array.ForEach(parts, static part => part.castsShadow = true);
        body.Enabled = true;
        IsFlat = false;
    }

    protected override void OnStart() => parts = [.. view!.SceneObject.GetAllInChildren<Renderer>(includeInactive: true)];

    /// <summary>When the wall has moved on.</summary>
    protected override void OnLateUpdate()
    {
        if (placeOnWall is { } place)
        {
            Transform.Position = wall!.look!.Position + place;
        }
    }

    private void Tilt(float degrees)
    {
        view!.LocalRotation = Rotations.FromEuler(0, 0, degrees);
        paper!.Transform.LocalRotation = Rotations.FromEuler(0, 180, -degrees);
    }
}
