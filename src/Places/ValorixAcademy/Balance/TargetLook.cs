/*
 * Builds the one template from which the game's targets come; BalanceScene hands over its
 * BrickTriggerTarget as targetPrefab. Make joins a frame, a trigger area inside it and a
 * hoverboard with a stand above it, then fills the fields of BrickTriggerTarget. That component
 * later swaps the frame's material and moves the hoverboard.
 */
using Bravonauts.BrickBuilding;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>A frame in the air as large as a brick, and above it a hoverboard with somebody who wants to get down.</summary>
internal static class TargetLook
{
    private const float Width = 0.96f;
    private const float Height = 0.62f;

    private static readonly Material Wanted = new("Wanted", Shaders.Unlit) { Color = AcademyRooms.Cream };
    private static readonly Material Found = new("Found", Shaders.Unlit) { Color = Bright.Lime };

    private static readonly Model Frame = new("Target frame", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glowing;
        foreach (int x in (ReadOnlySpan<int>)[-1, 1])
        {
            foreach (int y in (ReadOnlySpan<int>)[-1, 1])
            {
                Vector3 corner = new(x * Width / 2, y * Height / 2, -0.5f);
                // Each corner gets two short rods that point inwards, which leaves the sides open:
                // along X they run from 0.48 to 0.22, along Y from 0.31 to 0.11.
                make.Rod(corner, corner - new Vector3(x * 0.26f, 0, 0), 0.045f, Color.White);
                make.Rod(corner, corner - new Vector3(0, y * 0.2f, 0), 0.045f, Color.White);
            }
        }
    });

    private static readonly Model Board = new("Little hoverboard", make =>
    {
        make.IsOffGround = true;
        make.Turned([new(0, -0.12f), new(0.3f, -0.1f), new(0.5f, 0), new(0.46f, 0.06f), new(0, 0.06f)], default, Bright.Pink, sides: 24);
        make.Finish = Finish.Glowing;
        make.Can(0.22f, 0.04f, new Vector3(0, -0.15f, 0), Calm.LampLight, round: 0.01f);
    });

    /// <summary>
    /// Must stay below the materials and models. Static fields are set in the order in which they
    /// are written, and Make uses all four.
    /// </summary>
    public static readonly SceneObject Template = Make();

    private static SceneObject Make()
    {
        SceneObject target = new("Target");
        SceneObject frame = Frame.Make(target.Transform);
        SceneObject hoverboard = new("Hoverboard", target.Transform);
        Board.Make(hoverboard.Transform, new Vector3(0, Height / 2 + 0.4f, 0));
        // A child of the hoverboard, so the animal rides along. It is 0.06 above the board's
        // origin, which is the top of the board's outline.
        SceneObject stand = new("Stand", hoverboard.Transform, new Vector3(0, Height / 2 + 0.46f, 0));
        stand.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        SceneObject area = new("Area", target.Transform) { Layer = Layers.IgnoreRays };
        // Smaller than the frame, about 0.77 by 0.31, so a brick that only grazes the edge is not
        // noticed.
        area.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(Width * 0.8f, Height * 0.5f, 0.8f), true));
        target.Add<BrickTriggerTarget>(it =>
        {
            // Only the frame changes its material; the hoverboard keeps its look.
            it.rends = [frame.Get<MeshRenderer>()!];
            (it.incompleteMaterial, it.completeMaterial) = (Wanted, Found);
            // Both notices are needed: BrickTriggerTarget activates on stay and resets on exit.
            it.brickTrigger = area.Add<ByoParentColliderTrigger>(notices =>
                (notices.layer, notices.DoOnStay, notices.DoOnExit) = (Layers.Everything, true, true));
            // One figure of each animal, as templates; each target spawns its own copy of one.
            it.actorPrefab = [.. new[] { Animals.Rabbit, Animals.Cat, Animals.Dog }
                .Select(static animal => CastFigure.Make(animal).Get<MonoActor>()!)];
            (it.snapPeg, it.hoverboardParent) = (stand.Add<MonoSnapPeg>(), hoverboard.Transform);
        });
        return target;
    }
}
