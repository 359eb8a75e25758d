/*
 * Sets up a still picture on the given shoot: camera, posed figure, balloon, yarn and two props.
 * The figure has to be placed first, because the balloon's place is reckoned from its left hand
 * and the yarn is spun between the two. A new pose thus carries both along, while the camera and
 * the props stay put.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.RobotTraining;

/// <summary>Kippo has caught a balloon on his yarn, and it carries him off past the winding key. Seen from among the targets.</summary>
internal static class RobotCover
{
    private static readonly Vector3 Flyer = new(-0.5f, 1.02f, -3.9f);

    private static readonly Model Balloon = new("Strong balloon", make =>
    {
        make.IsOffGround = true;
        make.Balloon(new Vector3(0.42f, 0.5f, 0.42f), default, Bright.Cherry);
        make.Turned([new(0, 0), new(0.09f, 0.01f), new(0.03f, 0.1f)], new Vector3(0, -0.57f, 0), Bright.Cherry, round: 0.01f, sides: 12);
    });

    public static void Pose(CoverShoot shoot)
    {
        shoot.LookFrom(new Vector3(0.1f, 2.35f, -6.8f), new Vector3(-0.8f, 2.6f, 0), 46);
        Doll kippo = shoot.Put(
            Heroes.Kippo,
            Flyer,
            turn: 8,
            Engine.Pose.Rest.Upright().Chest(bow: -8).Head(turn: -6, tilt: 10).LeftArm(forward: 168, outward: 22, bend: 6)
                .RightArm(forward: 30, outward: 84, bend: 20).LeftLeg(forward: 50, knee: 70).RightLeg(forward: -24, knee: 50),
            Expressions.Surprised,
            tilt: 12);
        Vector3 hand = kippo.Bones[Skeleton.HandLeft].Position;
        Vector3 balloon = hand + new Vector3(0.16f, 0.78f, 0.1f);
        Balloon.AddTo(shoot.Scene, balloon);
        // Both ends are already places in the scene, so the model goes to the origin. The upper
        // end, 0.56 below the balloon's middle, sits just inside the knot, which starts at 0.57.
        Yarn(hand, balloon - new Vector3(0, 0.56f, 0)).AddTo(shoot.Scene, default);
        RangeLooks.Board.AddTo(shoot.Scene, new Vector3(-2.05f, 0.7f, -3.2f), 24);
        RangeLooks.Robot.AddTo(shoot.Scene, new Vector3(1.15f, 0.55f, -2.9f), -20);
    }

    private static Model Yarn(Vector3 from, Vector3 to) => new("Yarn to a balloon", make =>
    {
        make.IsOffGround = true;
        // The first point leaves a loose end below the hand, and the third is pushed aside to make
        // the yarn bow.
        make.Tube([from - new Vector3(0.04f, 0.3f, 0), from, Vector3.Lerp(from, to, 0.5f) + new Vector3(0.05f, 0, 0), to], 0.025f, RobotLook.Orange);
    });
}
