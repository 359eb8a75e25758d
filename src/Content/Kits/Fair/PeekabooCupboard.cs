/*
 * Builds a cupboard with a guest inside and a pair of folding doors. Each door is an inner leaf
 * hinged on the frame with an outer leaf hanging from it, and one FoldingDoor on the inner leaf
 * handles touches on both. Taps start a tween and drags push directly, but both only write the
 * door's angle. Subscriptions to that angle turn the leaf and, when it passes a threshold, play
 * the creak and let the guest wave. The outer leaf follows through a hinge constraint, not through
 * FoldingDoor.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Somebody hides in a cupboard with two folding doors. A tap folds one up or shuts it, a finger can also push it as far as it likes.
/// </summary>
public static class PeekabooCupboard
{
    private const float Width = 1.9f;
    private const float Height = 2.15f;
    private const float Floor = 0.16f;
    /// <summary>
    /// Four leaves share the opening, two on each side: 1.9 / 4 = 0.475.
    /// </summary>
    private const float Leaf = Width / 4;

    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors, Figure hider)
    {
        SceneObject cupboard = Shape(colors).AddTo(scene, place);
        cupboard.AnswerTouch("sfx_knock", swing: 2);
        MonoActor friend = scene.AddGuest(hider, place.At.X, place.At.Z);
        cupboard.Add<StaysPut>(it => (it.actor, it.place) = (friend, cupboard.Find("Stage")!.Transform));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            SceneObject inner = cupboard.Find($"Inner leaf {side}")!;
            SceneObject outer = cupboard.Find($"Outer leaf {side}")!;
            // The two sides turn in opposite directions, as FoldingDoor sets the yaw to -side *
            // degrees: 0 to 78 on the left, -78 to 0 on the right.
            HingeLimit limit = inner.Add<HingeLimit>(it => (it.min, it.max) = side < 0 ? (0f, FoldingDoor.Widest) : (-FoldingDoor.Widest, 0f));

            // The outer leaf folds back twice as far, so that its edge stays in the front.
            outer.Add<HingeLimit>();
            // The lower and upper limits are kept equal, which leaves the outer leaf no freedom of
            // its own: the inner leaf's limit decides its angle. Change both of a pair together.
            outer.Add<DynamicIkConstraint>(it =>
            {
                it.queryBoneLimit = limit;
                it.minLimitAtZero = it.maxLimitAtZero = side < 0 ? -2 * FoldingDoor.Widest : 0;
                it.minLimitOffset = it.maxLimitOffset = Curve.Linear(0, 0, 1, 2 * FoldingDoor.Widest / 1000);
            });
            // Both leaves pass their touches to the same door, so it makes no difference which one
            // the finger finds.
            TouchInputComponent[] leaves =
                [.. new[] { inner, outer }
                    .Select(leaf => leaf.AddTouchBox(new Vector3(-side * Leaf / 2, Height / 2, 0), new Vector3(Leaf, Height, 0.2f)))];
            Array.ForEach(leaves, static leaf => leaf.SceneObject.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_creak"));
            inner.Add<FoldingDoor>(it => (it.side, it.leaves, it.hider) = (side, leaves, friend));
        }

        return cupboard;
    }

    private static Model Shape(RideColors colors) => new("Peekaboo cupboard", make =>
    {
        const float depth = 1.1f, wall = 0.12f;
        make.Block(new Vector3(Width + 2 * wall, Floor, depth), default, colors.Trim, round: 0.05f);
        make.Block(new Vector3(Width, Height, wall), new Vector3(0, Floor, depth / 2 - wall / 2), colors.Car(1));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(wall, Height, depth), new Vector3(side * (Width + wall) / 2, Floor, 0), colors.Frame, round: 0.04f);
            // The side number is part of the name because AddTo finds the leaves by it. The outer
            // leaf is a part of the inner one, at its free edge, and so is carried along when that
            // turns.
            make.Part($"Inner leaf {side}", new Vector3(side * Width / 2, Floor, -depth / 2 + 0.06f), inner =>
            {
                Panel(inner, side);
                inner.Part($"Outer leaf {side}", new Vector3(-side * Leaf, 0, 0), outer =>
                {
                    Panel(outer, side);
                    outer.Ball(0.07f, new Vector3(-side * (Leaf - 0.1f), Height * 0.45f, -0.08f), Bright.Sun);
                });
            });
        }

        make.Block(new Vector3(Width + 0.4f, 0.16f, depth + 0.12f), new Vector3(0, Floor + Height, 0), colors.Trim, round: 0.06f);
        make.Cutout(Outlines.Star(0.36f), 0.12f, new Vector3(0, Floor + Height + 0.4f, -0.2f), Bright.Sun, round: 0.04f);
        make.Spot("Stage", new Vector3(0, Floor, 0.05f));
        make.Obstacle(new Vector3(Width + 0.2f, Height, depth), default);

        void Panel(ModelBuilder leaf, int side)
        {
            leaf.Block(new Vector3(Leaf - 0.02f, Height - 0.02f, 0.07f), new Vector3(-side * Leaf / 2, 0, 0), colors.Car(0), round: 0.025f);
            foreach (float y in (ReadOnlySpan<float>)[0.16f, 1.14f])
            {
                leaf.Block(new Vector3(Leaf - 0.16f, 0.84f, 0.05f), new Vector3(-side * Leaf / 2, y, -0.03f), colors.Frame, round: 0.02f);
            }
        }
    });
}

/// <summary>On the leaf of a door that hangs in the frame.</summary>
internal sealed class FoldingDoor : Component
{
    /// <summary>
    /// Degrees of the inner leaf. With the outer one folded back, the pair then takes up 2 * 0.475
    /// * cos 78, about 0.2 of the 0.95 it covers when shut.
    /// </summary>
    public const float Widest = 78;

    /// <summary>From here on one sees who is in there.</summary>
    private const float Ajar = 45;
    /// <summary>
    /// A drag across a tenth of the screen's height turns the leaf by 70 degrees, whatever the
    /// resolution.
    /// </summary>
    private const float DegreesPerPicture = 700;

    [Required] public TouchInputComponent[] leaves = [];
    [Required] public MonoActor? hider;

    /// <summary>−1 hangs on the left.</summary>
    public int side;

    /// <summary>
    /// Degrees of opening, 0 when shut and positive on both sides. The sign for the side is added
    /// only when the leaf is turned.
    /// </summary>
    private readonly ObservableValue<float> angle = new();
    private Tween? swing;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        foreach (TouchInputComponent leaf in leaves)
        {
            // The middle, 39 degrees, decides: a door pushed to 30 opens fully on a tap, one at 40
            // shuts.
            leaf.OnPointerClick.Subscribe(_ => SwingTo(angle.Value < Widest / 2 ? Widest : 0)).AddTo(this);
            // Multiplying by the side makes an outward drag open either door: to the right on the
            // right door, to the left on the left one.
            leaf.OnDragUpdate.Subscribe(finger => Push(finger.Delta.X * side / Screen.Height * DegreesPerPicture)).AddTo(this);
        }

        angle.Subscribe(degrees => Transform.LocalEulerAngles = new Vector3(0, -side * degrees, 0)).AddTo(this);
        // Only a crossing counts: going from 44 to 46 fires once, going on to 60 does nothing, and
        // falling back to 40 creaks without a wave. Skip drops the verdict on the starting angle,
        // or the door would creak as the scene begins.
        angle.Select(static degrees => degrees > Ajar).DistinctUntilChanged().Skip(1).Subscribe(isOpen =>
        {
            Transform.PlaySound("sfx_creak");
            if (isOpen)
            {
                Particles.Stars.Spawn(hider!.Place("drag"), Quaternion.Identity);
                Can.Wave.Suggest(castingService, hider!).Subscribe().AddTo(this);
            }
        }).AddTo(this);
    }

    private void Push(float degrees)
    {
        // The finger takes over from a swing under way, which would otherwise overwrite the pushed
        // angle on its next step.
        swing?.Kill();
        angle.Value = Math.Clamp(angle.Value + degrees, 0, Widest);
    }

    private void SwingTo(float degrees)
    {
        swing?.Kill();
        // Starts from the present angle, so a tap in the middle of a swing turns back smoothly.
        // The tween writes the angle without the clamp in Push, and OutBack carries it a little
        // past its goal before it settles.
        swing = this.Tween(static door => door.angle.Value, static (door, at) => door.angle.Value = at, degrees, 0.6f).Ease(Ease.OutBack);
    }
}
