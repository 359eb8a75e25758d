/*
 * Builds a still picture: a ship with two animals on board, a hero ahead of it and a rope between
 * them. Pose sets everything around Middle and makes the rope last, since its ends are read from
 * the posed hero and the turned ship.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Voltan tows a shuttle home, straight at whoever looks. A dog steers, and a cat clings to the tail.</summary>
internal static class SpaceCover
{
    /// <summary>
    /// Must stand above Ship and Hero: static fields are filled from top to bottom, and both of
    /// them add to it.
    /// </summary>
    private static readonly Vector3 Middle = new(20, 12, 0);
    private static readonly Vector3 Ship = Middle + new Vector3(1.15f, 0.15f, 1.2f);
    private static readonly Quaternion ShipTurn = Rotations.FromEuler(16, 214, -10);
    private const float Size = 1.35f;
    private static readonly Vector3 Hero = Middle + new Vector3(-1.15f, -1.1f, -1.6f);

    public static void Pose(CoverShoot shoot)
    {
        shoot.Scene.FindAll<Voltan>().ForEach(static hero => CoverShoot.Hide(hero.SceneObject));
        shoot.LookFrom(Middle + new Vector3(-1.7f, -1.2f, -6.6f), Middle + new Vector3(0, 0.1f, 0), 46);
        SceneObject ship = SpaceShipKit.Look("Towed ship", SpaceLook.Turquoise, Bright.Cherry).AddTo(shoot.Scene, Ship, 0, Size);
        ship.Transform.Rotation = ShipTurn;
        ship.Find("Door")!.SetActive(false);
        PutOnBoard(shoot, Animals.Dog, new Vector3(0, 0.42f, 0.5f), Expressions.Laughing);
        PutOnBoard(shoot, Animals.Cat, new Vector3(0, 0.98f, -1.45f), Expressions.Scared);
        Doll hero = shoot.Put(
            Heroes.Voltan,
            Hero,
            turn: 16,
            Engine.Pose.Rest.Upright().Turn(Skeleton.Root, x: 34).Chest(bow: -10).Head(nod: -26).RightArm(forward: 160, outward: 20)
                .LeftArm(forward: -30, outward: 40, bend: 10).LeftLeg(forward: -10, knee: 30).RightLeg(forward: 20, knee: 70),
            Expressions.Heroic,
            tilt: 12);
        Vector3 hand = hero.Bones[Skeleton.HandLeft].Position;
        // Reads the ship's transform, so the turn has to be set before this.
        Vector3 nose = ship.Transform.ToWorldPoint(new Vector3(0, 0.2f, 2));
        new Model("Rope", make =>
        {
            make.IsOffGround = true;
            // Points count from the hand, where the model is put. The middle one hangs 0.25 below
            // halfway, so the rope sags.
            make.Tube([default, (nose - hand) * 0.5f - new Vector3(0, 0.25f, 0), nose - hand], 0.05f, Bright.Sun, steps: 10);
        }).AddTo(shoot.Scene, hand);
    }

    private static void PutOnBoard(CoverShoot shoot, Figure figure, Vector3 seat, FacialExpressionPresetSo face)
    {
        // The animals are not children of the ship, so its size and turn are worked in by hand:
        // the cat's -1.45 becomes about -1.96 along the ship before turning.
        Vector3 place = Ship + Vector3.Transform(seat * Size, ShipTurn);
        shoot.Put(figure, place, turn: 14, Engine.Pose.Rest, face, tilt: 8);
    }
}
