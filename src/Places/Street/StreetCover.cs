/*
 * Turns the running street scene into a cover picture: Pose first clears away people and cats,
 * then aims the camera, and last puts the hero and a cat of its own in the air.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.Street;

/// <summary>Starbrave flies off the seesaw to save the cat, which sits on his hat; seen from the tree.</summary>
internal static class StreetCover
{
    private static readonly Vector3 Hero = new(0.25f, 3, -1.5f);

    public static void Pose(CoverShoot shoot)
    {
        // Both searches run before anything is put in, so they can't catch the figures of the
        // picture itself.
        shoot.Scene.FindAll<Pedestrians>().ForEach(static pavement => pavement.SceneObject.SetActive(false));
        shoot.Scene.FindAll<Cat>().ForEach(static cat => CoverShoot.Hide(cat.SceneObject));
        shoot.LookFrom(new Vector3(-3.1f, 6.2f, -4.1f), new Vector3(0.35f, 4.1f, -1.3f), 45);
        shoot.Put(
            Heroes.Starbrave,
            Hero,
            turn: 44,
            Engine.Pose.Rest.Upright().Chest(bow: -8).Head(nod: -22).Arms(forward: 120, outward: 60, bend: 10)
                .LeftLeg(forward: 40, knee: 70).RightLeg(forward: -20, knee: 20),
            Expressions.Laughing,
            tilt: -12);
        // Placed relative to Hero, so it moves along when he does: here it ends at (-0.02, 4.93,
        // -1.8).
        shoot.Put(StrayCat.Figure, Hero + new Vector3(-0.27f, 1.93f, -0.3f), turn: 40, Engine.Pose.Rest, Expressions.Happy, tilt: -8);
    }
}
