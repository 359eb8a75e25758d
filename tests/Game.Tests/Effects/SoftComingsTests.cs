/*
 * Checks how SoftComings eases objects in and out: what comes is drawn growing, and what goes
 * leaves an image that shrinks in its place. The constructor opens a room with a camera, the
 * effect and one box, and waits until that box has settled. Tests then add, destroy or switch
 * objects and look at the renderers in the room, among which the images count too. Much depends on
 * what happens within one frame, so changes made before the same Stage.Step are judged together.
 * Objects that replace each other at one place are exchanged without any easing.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Effects;

namespace Bravonauts.Tests.Effects;

/// <summary>A camera looks at a box from ten steps away.</summary>
public sealed class SoftComingsTests : StageTest
{
    private readonly Scene room;
    private readonly SceneObject box;

    public SoftComingsTests()
    {
        // The box is made inside the callback, so it is carried out through this variable, which
        // is set once Open has run the callback.
        SceneObject? made = null;
        room = Stage.Scenes.Open(new SceneDefinition("Room", 3, scene =>
        {
            SceneObject eye = scene.Create("Camera", new Vector3(0, 0, -10));
            Camera camera = eye.Add<Camera>();
            eye.Add<MainCameraInstaller>(installer => installer.toInstall = camera);
            scene.Create("Soft comings").Add<SoftComings>();
            made = AddBox(scene, "Box", Vector3.Zero);
        }));
        box = made!;
        // The first box must be done with coming, or the tests would find it at less than its full
        // size.
        Stage.Run(1);
    }

    /// <summary>
    /// Objects that are switched off are not found, so a single hit after the box has gone is its
    /// image.
    /// </summary>
    private List<MeshRenderer> Seen => room.FindAll<MeshRenderer>();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_switched_off_or_destroyed_shrinks_where_it_was(bool isDestroyed)
    {
        if (isDestroyed)
        {
            box.Destroy();
        }
        else
        {
            box.SetActive(false);
        }

        Stage.Step();
        Assert.Equal(1, Assert.Single(Seen).Bounds.Size.Y, 0.05f);
        Stage.Run(0.15f);
        MeshRenderer image = Assert.Single(Seen);
        Assert.InRange(image.Bounds.Size.Y, 0.05f, 0.95f);
        Assert.Equal(0, image.Bounds.Center.X, 0.01f);
        Stage.Run(0.3f);
        Assert.Empty(Seen);
    }

    [Fact]
    public void What_comes_is_drawn_as_if_it_grew_though_it_has_its_size_at_once()
    {
        MeshRenderer come = AddBox(room, "Other box", new Vector3(2, 0, 0)).Get<MeshRenderer>()!;
        Stage.Run(0.05f);
        // Growing changes just how large the object is drawn. Its bounds have the full size from
        // the start, so whatever relies on them is not affected.
        Assert.InRange(come.ShownSize, 0.01f, 0.9f);
        Assert.Equal(1, come.Bounds.Size.Y, 0.001f);
        Stage.Run(0.4f);
        Assert.Equal(1, come.ShownSize);
    }

    [Fact]
    public void What_takes_the_place_of_another_is_there_at_once()
    {
        box.Destroy();
        // The new box stands 0.1 away and still counts as being in the same place. It comes in the
        // same frame as the other goes, so there is neither growth nor an image.
        MeshRenderer come = AddBox(room, "Other box", new Vector3(0.1f, 0, 0)).Get<MeshRenderer>()!;
        Stage.Step();
        Assert.Equal(1, come.ShownSize);
        Assert.Equal(come, Assert.Single(Seen));
    }

    [Fact]
    public void A_lamp_goes_on_and_out_at_once()
    {
        SceneObject shining = AddBox(room, "Shining box", Vector3.Zero, Shaders.Unlit);
        box.SetActive(false);
        Stage.Step();
        // The unlit box is the only renderer left: the plain one goes without an image. The way
        // back below must be just as sudden.
        Assert.Equal(shining, Assert.Single(Seen).SceneObject);
        Stage.Run(1);
        shining.SetActive(false);
        box.SetActive(true);
        Stage.Step();
        Assert.Equal(1, Assert.Single(Seen).ShownSize);
    }

    [Fact]
    public void What_takes_the_place_of_another_that_still_grows_goes_on_growing()
    {
        SceneObject growing = AddBox(room, "Other box", new Vector3(2, 0, 0));
        Stage.Run(0.05f);
        growing.Destroy();
        MeshRenderer come = AddBox(room, "Box in its place", new Vector3(2, 0, 0)).Get<MeshRenderer>()!;
        Stage.Step();
        // The newcomer takes over the unfinished size of the one before it. Jumping to 1 here
        // would be seen as a jerk.
        Assert.InRange(come.ShownSize, 0.01f, 0.9f);
    }

    /// <summary>As when a whole palm lies on it.</summary>
    [Fact]
    public void What_is_switched_off_and_on_and_off_in_one_frame_shrinks_like_any_other()
    {
        box.SetActive(false);
        box.SetActive(true);
        box.SetActive(false);
        Stage.Step();
        // Just the state at the end of the frame counts. Switching on in between must not pass for
        // a return that cancels the image.
        Assert.True(AfterImage.Is(Assert.Single(Seen)));
    }

    [Fact]
    public void What_is_back_in_a_moment_takes_over_from_its_image_and_what_flickers_is_there_or_gone_at_once()
    {
        box.SetActive(false);
        Stage.Run(0.1f);
        float left = Assert.Single(Seen).Bounds.Size.Y;
        box.SetActive(true);
        Stage.Step();
        // The box goes on from the size its image had shrunk to, and the image is gone, so nothing
        // is drawn twice.
        Assert.Equal(left, Assert.Single(Seen).ShownSize, 0.1f);
        Stage.Run(0.1f);
        box.SetActive(false);
        Stage.Step();
        // This is the second time the box goes within about 0.2 seconds. That counts as
        // flickering: no image is left, and below it returns at its full size.
        Assert.Empty(Seen);
        Stage.Run(0.1f);
        box.SetActive(true);
        Stage.Step();
        Assert.Equal(1, Assert.Single(Seen).ShownSize, 0.1f);
    }

    [Fact]
    public void What_has_only_just_come_shrinks_too_when_it_goes()
    {
        box.Destroy();
        // After this second the first box and its image are long gone, so the other box comes anew
        // and replaces nothing.
        Stage.Run(1);
        SceneObject other = AddBox(room, "Other box", Vector3.Zero);
        Stage.Run(0.2f);
        other.Destroy();
        Stage.Step();
        // The box was there for just 0.2 seconds, but it came and went once, which is not
        // flickering, so it leaves an image.
        Assert.True(AfterImage.Is(Assert.Single(Seen)));
    }

    [Fact]
    public void What_goes_while_many_others_are_only_exchanged_shrinks_all_the_same()
    {
        // The bricks stand in rows of three, 1.2 apart, for example number 7 at (3.2, 2.4). Being
        // 1 wide they do not touch, so each newcomer matches one place.
        Vector3[] places = [.. Enumerable.Range(0, 8).Select(static i => new Vector3(2 + i % 3 * 1.2f, i / 3 * 1.2f, 0))];
        SceneObject[] drawn = [.. places.Select(place => AddBox(room, "Brick", place))];
        Stage.Run(1);
        box.Destroy();
        Array.ForEach(drawn, static brick => brick.Destroy());
        List<MeshRenderer> bricks = [.. places.Select(place => AddBox(room, "Brick that falls", place).Get<MeshRenderer>()!)];
        Stage.Step();
        Assert.All(bricks, static brick => Assert.Equal(1, brick.ShownSize));
        // Nine objects go and eight come in one frame. They must be matched by place: a mere count
        // of comings and goings could hide that the box at 0 has no successor.
        MeshRenderer image = Assert.Single(Seen, AfterImage.Is);
        Assert.Equal(0, image.Bounds.Center.X, 0.01f);
    }

    private static SceneObject AddBox(Scene scene, string name, Vector3 place, string look = Shaders.Plastic)
    {
        SceneObject made = scene.Create(name, place);
        made.Add<MeshRenderer>(it => (it.mesh, it.SharedMaterial) = (Shapes.Box(Vector3.One), new Material("Paint", look)));
        return made;
    }
}
