/*
 * Keeps a pair of shoes hopping from pose to pose in an endless routine. A new pose in the game or
 * a touch goes through PractiseAnew, which starts that routine afresh, so the shoes answer at once
 * instead of finishing their pause. Practise picks the pose and Hop moves one shoe with tweens,
 * which run on their own beside the routine.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Two gym shoes without anybody in them. They practise poses of their own, and try again whenever Zuvia strikes one.</summary>
public sealed class GymShoes : Component
{
    private const float SecondsOfHop = 0.42f;

    /// <summary>Where the two stand, and how each is turned: splits, tiptoe, back to back, toes together, one on top of the other.</summary>
    private static readonly (Vector3 Left, Vector3 LeftTurn, Vector3 Right, Vector3 RightTurn)[] Poses =
    [
        (new(-0.17f, 0, 0), default, new(0.17f, 0, 0), default),
        (new(-0.34f, 0, 0), new(0, 75, 0), new(0.34f, 0, 0), new(0, -75, 0)),
        (new(-0.16f, 0.16f, 0), new(62, 0, 0), new(0.16f, 0.16f, 0), new(62, 0, 0)),
        (new(-0.17f, 0, 0), new(0, -38, 0), new(0.17f, 0, 0), new(0, 38, 0)),
        (new(0, 0, 0), default, new(0, 0.3f, 0), new(0, 25, 0)),
        (new(-0.2f, 0, 0), default, new(0.26f, 0.34f, 0), new(-20, -30, 70)),
    ];

    private static readonly Model Shoe = new("Gym shoe", make =>
    {
        make.IsOffGround = true;
        make.Block(new Vector3(0.24f, 0.08f, 0.5f), default, Bright.White, round: 0.04f);
        make.Ball(new Vector3(0.125f, 0.12f, 0.16f), new Vector3(0, 0.12f, -0.1f), Bright.Cherry);
        make.Ball(new Vector3(0.125f, 0.17f, 0.15f), new Vector3(0, 0.16f, 0.1f), Bright.Cherry);
        make.Ball(new Vector3(0.09f, 0.05f, 0.1f), new Vector3(0, 0.31f, 0.11f), Bright.Ink);
        make.Ball(new Vector3(0.1f, 0.08f, 0.07f), new Vector3(0, 0.09f, -0.21f), Bright.White);
        for (int i = 0; i < 3; i++)
        {
            make.Rod(new Vector3(-0.07f, 0.2f + i * 0.035f, -0.13f + i * 0.06f),
                new Vector3(0.07f, 0.2f + i * 0.035f, -0.13f + i * 0.06f), 0.016f, Bright.White);
        }
    });

    [Required] public HoleInTheWallActivity? game;
    [Required] public Transform? left;
    [Required] public Transform? right;

    private Routine? practice;
    /// <summary>
    /// Index into Poses. It outlives a restart of the routine, so the next pose differs from the
    /// last one even then.
    /// </summary>
    private int pose;

    public static void AddTo(SceneObject cart, Vector3 place, HoleInTheWallActivity game)
    {
        SceneObject pair = new("Gym shoes", cart.Transform, place);
        pair.AddTouchBox(new Vector3(0, 0.3f, 0), new Vector3(0.9f, 0.7f, 0.7f));
        // Both shoes are the same model and children of the pair, so the places in Poses are
        // relative to the pair.
        pair.Add<GymShoes>(it => (it.game, it.left, it.right) = (game, Shoe.Make(pair.Transform).Transform, Shoe.Make(pair.Transform).Transform));
    }

    protected override void OnStart()
    {
        game!.Pose.Subscribe(_ => PractiseAnew()).AddTo(this);
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ =>
        {
            Transform.PlaySound("sfx_squeak");
            PractiseAnew();
        }).AddTo(this);
    }

    private void PractiseAnew()
    {
        // Without this, the old loop would go on beside the new one, and both would move the same
        // shoes.
        practice?.Stop();
        practice = StartRoutine(Practise());
    }

    private IEnumerator Practise()
    {
        while (true)
        {
            // Adding at least 1 and wrapping round leads to another pose: with six poses, 4 and a
            // step of 3 give 7 % 6 = 1.
            pose = (pose + Rng.Range(1, Poses.Length)) % Poses.Length;
            (Vector3 leftPlace, Vector3 leftTurn, Vector3 rightPlace, Vector3 rightTurn) = Poses[pose];
            Hop(left!, leftPlace, leftTurn);
            // The right shoe sets off a little later than the left. The longer pause below
            // outlasts a hop, so an undisturbed hop ends before the next one.
            yield return Wait.Seconds(0.08f);
            Hop(right!, rightPlace, rightTurn);
            yield return Wait.Seconds(Rng.Range(1.6f, 3.2f));
        }
    }

    private static void Hop(Transform shoe, Vector3 place, Vector3 turn)
    {
        // Stopping the routine doesn't end a hop under way, so its tweens are killed here before
        // new ones pull at the shoe.
        shoe.KillTweens();
        // The path goes by way of a point halfway and 0.3 higher: from x -0.17 to -0.34 on the
        // floor, that is x -0.255 at height 0.3.
        shoe.MoveLocalAlong([Vector3.Lerp(shoe.LocalPosition, place, 0.5f) + new Vector3(0, 0.3f, 0), place], SecondsOfHop, PathType.CatmullRom);
        shoe.RotateLocalTo(turn, SecondsOfHop).Ease(Ease.OutBack);
    }
}
