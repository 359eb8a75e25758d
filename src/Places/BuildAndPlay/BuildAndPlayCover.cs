/*
 * Poses the cover picture: Pose sets the camera, then puts in Twirlo, the leaning tower, the cake
 * and the child on a stool. Tower and Stool are models built from bricks, and Storey ties together
 * the heights of bricks, cake and child.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.BuildAndPlay;

/// <summary>Twirlo holds a leaning tower with one finger, while a child puts a cake on top.</summary>
internal static class BuildAndPlayCover
{
    /// <summary>
    /// The height of a brick whose third measure is 2. Four of them make the tower 1.92 high.
    /// </summary>
    private const float Storey = 0.48f;

    private static readonly Model Tower = new("Leaning tower", make =>
    {
        make.Brick(3, 2, 2, new Vector3(0, 0, 0), Bright.Leaf);
        make.Brick(2, 2, 2, new Vector3(-0.1f, Storey, 0), Bright.Sun);
        make.Brick(2, 2, 2, new Vector3(0.16f, Storey * 2, 0), Bright.Cherry);
        make.Brick(2, 2, 2, new Vector3(-0.04f, Storey * 3, 0), Bright.White);
    });

    private static readonly Model Stool = new("Stool", make => make.Brick(2, 2, 6, default, Bright.Tangerine));

    public static void Pose(CoverShoot shoot)
    {
        shoot.LookFrom(new Vector3(0.05f, 0.85f, -7), new Vector3(0.05f, 1.38f, -3.4f), 45);
        shoot.Put(
            Heroes.Twirlo,
            new Vector3(-0.72f, 0, -3.7f),
            turn: 8,
            Engine.Pose.Rest.Upright().LeftArm(forward: 20, outward: 92).RightHand(0.3f, 0, 0.12f, elbowOut: 5).Head(tilt: -7)
                .Stand(side: -0.04f, tilt: 4),
            Expressions.Winking);
        SceneObject tower = Tower.AddTo(shoot.Scene, new Vector3(0.5f, 0, -3.3f), 6);
        // This sets the whole rotation, so the turn of 6 is repeated beside the lean of 13. It
        // must come before the top is worked out, or the cake would sit where an upright tower
        // ends.
        tower.Transform.Rotation = Rotations.FromEuler(0, 6, 13);
        Vector3 top = tower.Transform.ToWorldPoint(new Vector3(0, Storey * 4, 0));
        Food.Cake.AddTo(shoot.Scene, top + new Vector3(0.2f, 0.24f, 0.1f), scale: 0.85f).Transform.LocalEulerAngles = new Vector3(0, 0, 10);
        Vector3 stool = new(0.95f, 0, -2.75f);
        Stool.AddTo(shoot.Scene, stool);
        // The stool's brick measures 6, thus three storeys, which puts the child's feet at 1.44.
        shoot.Put(
            People.Tilla,
            stool + new Vector3(0, Storey * 3, 0),
            turn: 40,
            Engine.Pose.Rest.Upright().Arms(forward: 92, outward: 2).Head(tilt: 8),
            Expressions.Happy);
    }
}
