/*
 * Builds a booth that shows a portrait from a prepared set at each tap. AddTo first turns every
 * figure into a shot with OnPaper, which adds a coloured wall behind and a white edge in front,
 * and lets the studio take them all. The pictures go to a PhotoDisplay on its own screen, and the
 * booth's tap calls ShowOne on it. Shape is only the booth's look and obstacle.
 */
using System.Numerics;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Photos;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>A booth with a curtain and an eye of glass. A tap, a flash, and a portrait spins onto the screen.</summary>
public static class PhotoBooth
{
    /// <summary>
    /// Side of the square portrait on the screen. The pictures are taken with 480 dots, so they are
    /// shown enlarged.
    /// </summary>
    private const float PhotoSize = 760;

    /// <param name="portraits">At least two, so that it is never the same one again.</param>
    public static PhotoDisplay AddTo(Scene scene, Standing place, RideColors colors, params IReadOnlyList<Figure> portraits)
    {
        SceneObject booth = Shape(colors).AddTo(scene, place);
        booth.MakeTouchable();
        booth.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_boing_small", new Vector3(0.05f, -0.05f, 0.05f)));
        (Canvas canvas, Image background) = PhotoFrames.AddScreen(scene);
        // Takes no rays, so a touch on the portrait reaches the background behind it.
        Image portrait = canvas.AddElement<Image>("Portrait", new Vector2(PhotoSize), author: it => it.takesRays = false);
        PhotoDisplay display = scene.Create("Portraits").Add<PhotoDisplay>(it =>
        {
            (it.canvas, it.background, it.display) = (canvas, background, portrait);
            // Photographed once while the booth is set up, so a tap only has to choose among
            // finished pictures. Figure i gets the wall in colour i.
            it.photos = [.. PictureStudio.Take(scene, "Portraits",
                [.. portraits.Select((figure, i) => OnPaper(DrawerPictures.Portrait(figure), colors.Car(i)))], dots: 480)];
        });
        booth.Add<OnTapEvent>(tap => tap.tapEvent.Call(display, it => it.ShowOne()));
        return display;
    }

    /// <summary>Before a coloured wall, behind a white edge that cuts off what is too large for the photo.</summary>
    private static PictureStudio.Shot OnPaper(PictureStudio.Shot portrait, Color wall)
    {
        // Measured for a photo of size 1 and scaled later. At 0.96 it is smaller than the edge's
        // 1, so its rim ends behind the white strips.
        Model behind = new("Wall", make =>
        {
            make.IsOffGround = true;
            make.Block(new Vector3(0.96f, 0.96f, 0.02f), new Vector3(0, -0.48f, 0), wall);
        });
        Model edge = new("Edge", make =>
        {
            (make.IsOffGround, make.CastsShadow) = (true, false);
            // The lower strip is the broadest, as on an instant photo: 0.11 against 0.06. The
            // strips leave an opening from -0.39 to 0.44 in height and from -0.44 to 0.44 in
            // width.
            make.Block(new Vector3(1, 0.11f, 0.02f), new Vector3(0, -0.5f, 0), Color.White);
            make.Block(new Vector3(1, 0.06f, 0.02f), new Vector3(0, 0.44f, 0), Color.White);
            make.Block(new Vector3(0.06f, 1, 0.02f), new Vector3(-0.47f, -0.5f, 0), Color.White);
            make.Block(new Vector3(0.06f, 1, 0.02f), new Vector3(0.47f, -0.5f, 0), Color.White);
        });

        // Also large hats are on it.
        portrait = portrait with { Size = portrait.Size * 1.45f, Middle = portrait.Middle + new Vector2(0, 0.15f) };
        SceneObject sheet = new("Portrait");
        // The figure keeps its local pose under the sheet, so the shot's middle still fits it.
        portrait.Model.Transform.SetParent(sheet.Transform, keepWorldPose: false);
        // Wall and edge use the enlarged size and raised middle from above: a shot of size 2
        // becomes 2.9, and the wall 2.78 wide. The wall lies behind the figure at 1.2 and the edge
        // before it at -2, so the edge covers whatever reaches past the opening.
        behind.Make(sheet.Transform, new Vector3(portrait.Middle, 1.2f), scale: portrait.Size);
        edge.Make(sheet.Transform, new Vector3(portrait.Middle, -2), scale: portrait.Size);
        // The sheet takes the figure's place as model, so that wall, figure and edge are
        // photographed together.
        return portrait with { Model = sheet };
    }

    private static Model Shape(RideColors colors) => new("Photo booth", make =>
    {
        make.Block(new Vector3(1.9f, 0.16f, 1.1f), default, colors.Trim, round: 0.06f);
        make.Block(new Vector3(1.8f, 2.4f, 0.12f), new Vector3(0, 0.1f, 0.46f), colors.Frame, round: 0.05f);
        make.Block(new Vector3(0.7f, 2.4f, 0.96f), new Vector3(-0.55f, 0.1f, 0), colors.Frame, round: 0.1f);
        make.Block(new Vector3(2, 0.36f, 1.12f), new Vector3(0, 2.45f, 0), colors.Trim, round: 0.12f);
        make.Rod(new Vector3(-0.3f, 2.3f, -0.42f), new Vector3(0.95f, 2.3f, -0.42f), 0.04f, Bright.Silver);
        make.Can(0.06f, 2.2f, new Vector3(0.88f, 0.14f, -0.42f), colors.Frame);

        // The curtain hangs open by a foot.
        for (int i = 0; i < 7; i++)
        {
            // Seven folds from x -0.14 to 0.73, every other one 0.05 further back, so they look
            // pleated. They reach from 0.58 up to 2.28, just under the rod at 2.3.
            make.Can(0.09f, 1.7f, new Vector3(-0.14f + i * 0.145f, 0.58f, -0.4f + i % 2 * 0.05f), colors.Car(i), round: 0.07f);
        }

        make.Can(0.26f, 0.1f, new Vector3(-0.55f, 1.75f, -0.46f), Bright.White, new Vector3(-90, 0, 0), round: 0.04f);
        make.Can(0.18f, 0.14f, new Vector3(-0.55f, 1.75f, -0.47f), Bright.Ink, new Vector3(-90, 0, 0), round: 0.04f);
        make.Ball(new Vector3(0.06f, 0.06f, 0.03f), new Vector3(-0.49f, 1.82f, -0.62f), Color.White);
        make.Block(new Vector3(0.5f, 0.62f, 0.06f), new Vector3(-0.55f, 0.72f, -0.47f), Bright.White, round: 0.02f);
        make.Cutout(Outlines.Heart(0.26f), 0.05f, new Vector3(-0.55f, 1.05f, -0.51f), Bright.Pink, round: 0.02f);
        for (int i = 0; i < 7; i++)
        {
            // The finish stays on the builder for whatever is made next, which is why it is set
            // back to shiny after the lamps.
            make.Finish = Finish.Glowing;
            make.Ball(0.065f, new Vector3((i - 3) * 0.29f, 2.64f, -0.57f), i % 2 == 0 ? Bright.Sun : Bright.White);
        }

        make.Finish = Finish.Shiny;
        make.Obstacle(new Vector3(1.9f, 2.8f, 1), default);
    });
}
