/*
 * Builds a meadow with a swing and a seesaw, both turned and scaled by the values of the theory,
 * and drags one figure onto each and off again. The same figure uses both rides in turn, so
 * anything the swing leaves behind on it would show at the seesaw.
 */
using Bravonauts.Places;

namespace Gallery.Tests;

/// <summary>A kit that is turned and smaller works as ever, and whoever was on it is as large as before.</summary>
public sealed class StandingTests : GameTest
{
    [Theory]
    [InlineData(-40, 0.8f)]
    [InlineData(25, 1.2f)]
    public void A_turned_and_sized_ride_takes_somebody_and_lets_go(float turn, float size)
    {
        AllPlaces.Register(Stage);
        var colors = new RideColors(Bright.Teal, Bright.Sun, Bright.Cherry);
        MonoActor pip = null!;
        Scene scene = Stage.Scenes.Open(new SceneDefinition("Turned", 3, scene =>
        {
            PlaySet.AddTo(scene, Landscape.Meadow.AddTo(scene, width: 16, seed: 1));
            pip = scene.AddFigure(People.Pip, 0, -2);
            Swing.AddTo(scene, new Vector3(-3.6f, 0, 2).Turned(turn, size), colors);
            Seesaw.AddTo(scene, new Vector3(4, 0, 1.6f).Turned(turn, size), colors);
        }));
        Stage.Run(1);
        foreach (string ride in (string[])["Swing frame", "Seesaw"])
        {
            Finger.Drag(pip, scene.Find(ride)!.GetInChildren<MonoSnapPeg>()!.SceneObject, 0.8f);
            Assert.True(Happens(() => pip.HasAny([Traits.Sitting, Traits.OnSwing]), 3), ride);
            Stage.Run(1);
            Finger.Drag(pip, Spot.Viewport(0.5f, 0.12f), 0.6f);
            Assert.True(Happens(() => pip.Has(Traits.Idle) && MathF.Abs(pip.Place().Y) < 0.1f, 6), ride);
            // The ride is scaled by 0.8 or 1.2. A figure that kept its ride's scale after leaving
            // would miss 1 by 0.2, far beyond the tolerance.
            Assert.Equal(1, pip.Transform.WorldScale.Y, 0.01f);
            // Nearly upright: a tilt left over from the turned ride of more than about 8 degrees
            // fails.
            Assert.True(pip.Transform.Up.Y > 0.99f);
        }
    }
}
