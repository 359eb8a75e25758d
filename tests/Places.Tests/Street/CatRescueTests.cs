using Bravonauts.Places.Street;
using quillory.prototyping;

namespace Bravonauts.Places.Tests;

/// <summary>The seesaw flings the hero up to the cat, wherever it sits, and he carries it home.</summary>
public sealed class CatRescueTests : GameTest
{
    private readonly Finger finger;

    public CatRescueTests()
    {
        Stage.Scenes.LoadsInOneFrame = true;
        AllPlaces.Register(Stage);
        finger = new Finger(Stage);
        Stage.Scenes.Open("StarbraveHelpsOut");
        Stage.Run(4);
    }

    private static CatRescueActivityController Corner => CatRescueActivityController.Instance!;

    private static Starbrave Hero => Starbrave.Instance!;

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void A_boulder_from_as_high_as_the_cat_reaches_it_at_every_height(int perch)
    {
        SnapPeg branch = Corner.catSitPegs[perch];
        Corner.Cat.DragAndConnectAgent.AttachToPeg(branch);
        SnapPeg seat = branch.Transform.Position.X < 0 ? Corner.Seesaw.LeftPeg : Corner.Seesaw.RightPeg;
        SnapPeg other = Corner.Seesaw.Opposite(seat);
        Hero.JumpOnPeg(seat);
        Stage.Run(2);
        float rise = branch.Transform.Position.Y + 0.5f - other.Transform.Position.Y;
        DropBoulder(other, other.Transform.Position.Y + rise);
        Assert.True(Happens(() => Corner.Cat.Holder == Hero, within: 3), $"{branch.Transform.Position} {Hero.Transform.Position}");
        Assert.True(Happens(() => Corner.Cat.IsOnPerch, within: 30));
    }

    /// <param name="height">Of its foot.</param>
    private void DropBoulder(SnapPeg seat, float height)
    {
        Camera camera = Stage.Scenes.Active.FindAll<CameraDemo>().Single().Get<Camera>()!;
        Vector3 place = new(seat.Transform.Position.X, height + Corner.Boulder.radius, Corner.Boulder.ConnectivityAgent.dragPlanePoint.Z);
        Vector3 seen = camera.WorldToViewport(place);
        finger.Drag(Corner.Boulder.SceneObject, Spot.Viewport(seen.X, seen.Y), 1);
    }
}
