/*
 * Sets up a chest that adds a block to a tower beside it with each tap, until the seventh block
 * brings the tower down. AddTo prepares one block model for each colour and hands them to Stacks
 * together with the VisualBuilding that does the stacking. Stacks counts the blocks, gets each
 * from StackingTower.Make and waits for it to land. After the last landing Topple shakes and
 * clears the tower and sets the count to zero, which lets taps build again.
 */
using System.Collections;
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A chest of blocks that stack up by themselves, a tap for each. The last one is one too many.</summary>
public static class StackingTower
{
    /// <summary>
    /// The edge of a block and also the height of its top anchor. Both have to agree, or the blocks
    /// would sink into each other or float.
    /// </summary>
    private const float Size = 0.72f;

    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject chest = Chest(colors.Frame, colors.Trim).AddTo(scene, place);
        VisualBuilding tower = new SceneObject("Tower", chest.Transform, new Vector3(1.7f, 0.12f, 0)).Add<VisualBuilding>();
        // Rises to 1.04 at 0.8 and comes back to 1, a small overshoot at the end.
        tower.yCurve = Curve.Through((0, 0), (0.8f, 1.04f), (1, 1));
        // There must be at least one colour, since Stacks divides by the number of blocks.
        Model[] blocks = [.. colors.Cars.Select((color, i) => Block(color, i))];
        chest.Add<Stacks>(it => (it.tower, it.blocks) = (tower, blocks));
        chest.AddTouchBox(new Vector3(0, 0.5f, 0), new Vector3(1.5f, 1.2f, 1.2f));
        chest.Add<HeardWhenTouched>();
        return chest;
    }

    private static Model Block(Color color, int number) => new("Stacking block", make =>
    {
        make.IsOffGround = true;
        make.Block(new Vector3(Size), default, color, round: 0.07f);
        // The signs repeat after three: blocks 0 and 3 get a star, 1 and 4 a heart, 2 and 5 a
        // circle.
        Vector2[] sign = (number % 3) switch { 0 => Outlines.Star(0.24f), 1 => Outlines.Heart(0.22f), _ => Outlines.Circle(0.19f) };

        // They land turned by a quarter.
        make.Cutout(sign, 0.06f, new Vector3(Size / 2, Size / 2, 0), Bright.White, new Vector3(0, 90, 0), round: 0.02f);
        make.Cutout(sign, 0.06f, new Vector3(0, Size / 2, -Size / 2), Bright.White, round: 0.02f);
    });

    private static Model Chest(Color box, Color trim) => new("Block chest", make =>
    {
        make.Block(new Vector3(1.25f, 0.7f, 0.9f), default, box, round: 0.08f);
        make.Block(new Vector3(1.33f, 0.12f, 0.98f), new Vector3(0, 0.62f, 0), trim, round: 0.05f);
        make.Block(new Vector3(0.5f), new Vector3(-0.25f, 0.5f, 0), Bright.Sun, new Vector3(0, 20, 12), round: 0.05f);
        make.Block(new Vector3(0.5f), new Vector3(0.28f, 0.46f, 0.05f), Bright.Teal, new Vector3(0, -25, -8), round: 0.05f);
        // The base of the tower. AddTo puts the tower at the same 1.7 and at this can's height of
        // 0.12, so move them together.
        make.Can(0.62f, 0.12f, new Vector3(1.7f, 0, 0), trim, round: 0.05f);
        make.Obstacle(new Vector3(1.3f, 0.7f, 0.9f), default);
        make.Obstacle(new Vector3(1, 1.4f, 1), new Vector3(1.7f, 0, 0));
    });

    /// <summary>
    /// A block's origin is at its bottom, so "base" is the block itself and "top" is an empty
    /// object one Size higher.
    /// </summary>
    internal static AnchoringComponent Make(Model block, Scene scene, Vector3 place)
    {
        SceneObject made = block.AddTo(scene, place);
        return made.Add<AnchoringComponent>(anchoring =>
        {
            anchoring.positions["base"] = new PegProperties { pegTransform = made.Transform };
            anchoring.positions["top"] =
                new PegProperties { pegTransform = new SceneObject("Top", made.Transform, new Vector3(0, Size, 0)).Transform };
        });
    }
}

internal sealed class Stacks : Component
{
    private const int Highest = 6;
    private const float Tilt = 14;

    [Required] public VisualBuilding? tower;
    [Required] public Model[] blocks = [];

    /// <summary>
    /// Counts blocks from the tap on, not from their landing.
    /// </summary>
    private int height;

    protected override void OnStart() => GetInChildren<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Add()).AddTo(this);

    private void Add()
    {
        Transform.PunchScale(new Vector3(0.06f, -0.1f, 0.06f), 0.4f, vibrato: 5);
        // Reached when the seventh block is under way or the tower is falling. The chest still
        // gives way to the tap, but no block comes.
        if (height > Highest)
        {
            return;
        }

        // Each block keeps its own number for the landing. With quick taps height may already be 7
        // when block 5 lands, and that must not topple the tower.
        int number = ++height;
        Transform.PlaySound("sfx_whoosh");
        // Counting starts at 1, so the second model comes first; with four models the order is 1,
        // 2, 3, 0, 1, 2, 3.
        AnchoringComponent block =
            StackingTower.Make(blocks[number % blocks.Length], SceneObject.Scene!, Transform.Position + new Vector3(0, 0.5f, 0));
        block.Transform.SetParent(tower!.Transform);
        tower!.Add(block).Subscribe(_ =>
        {
            Transform.PlaySound("sfx_Zbv_brick_drop_01");
            if (number > Highest)
            {
                StartRoutine(Topple());
            }
        }).AddTo(this);
    }

    private IEnumerator Topple()
    {
        // Waits until the shaking is over, so the blocks are still there while the tower sways.
        yield return tower!.Transform.PunchRotation(new Vector3(0, 0, Tilt), 1.1f, vibrato: 5);
        Transform.PlaySound("sfx_bricks_fall");
        Particles.Confetti.Spawn(tower!.Transform.Position + Vector3.UnitY * 2, Quaternion.Identity);
        Particles.Smoke.Spawn(tower!.Transform.Position + Vector3.UnitY, Quaternion.Identity);
        tower!.Clear();
        // Comes last, so no new block can join before the old ones are cleared.
        height = 0;
    }
}
