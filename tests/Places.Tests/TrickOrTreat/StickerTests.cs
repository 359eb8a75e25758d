/*
 * Decorates pumpkins in the street with stickers: choosing a pumpkin brings up a table, buttons in
 * a bar give stickers, and finishing puts them on the pumpkin itself. The constructor opens the
 * street for each test. Pick opens a pumpkin and Finish closes the table, and the stickers are
 * counted on the table between the two and on the pumpkin afterwards. Buttons and the table's
 * sticker parent are looked up at each use, so they belong to the pumpkin that is open now.
 */
using Bravonauts.Places.TrickOrTreat;

namespace Bravonauts.Places.Tests;

/// <summary>Pumpkins without a face, and stickers for them.</summary>
public sealed class StickerTests : CornerTest
{
    private readonly Scene street;

    public StickerTests()
    {
        street = Stage.Scenes.Open(SceneName.BravonautsTrickOrTreat_main);
        Stage.Run(1);
    }

    /// <summary>
    /// Single throws unless exactly one sticker parent lies under the table, so a copy left over
    /// from the pumpkin before would show.
    /// </summary>
    private StickerParent OnTable => street.Find("Stickers on it")!.GetAllInChildren<StickerParent>().Single();

    private MonoStickerSurface[] Pumpkins => [.. street.FindAll<MonoStickerSurface>()];

    [Fact]
    public void A_pumpkin_keeps_its_thirty_stickers_and_can_be_opened_again()
    {
        Pick(Pumpkins[0]);
        for (int i = 0; i < 30; i++)
        {
            // Goes round the first five buttons, so thirty taps use each of them six times. The
            // short wait also tests taps in quick succession.
            Finger.Tap(Buttons()[i % 5]).Wait(0.05f);
        }

        // Remembered to make sure that going to the pumpkin and back to the table does not change
        // the size of a sticker.
        float size = SizeOnTable();
        Finish();
        Assert.Equal(1, Heard("cheer", Pumpkins[0].SceneObject));
        Assert.Equal(30, Pumpkins[0].StickerParent.Count);
        Assert.False(street.Find("Table for stickers") is { ActiveInHierarchy: true });

        Pick(Pumpkins[1]);
        Assert.Equal(0, OnTable.Count);
        // Forgets the cheer for the first pumpkin, so that the zero below speaks for the empty one
        // alone.
        Hush();
        Finish();
        Assert.Equal(0, Heard("cheer"));
        Pick(Pumpkins[0]);
        Assert.Equal(30, OnTable.Count);
        Assert.Equal(size, SizeOnTable(), 0.001f);
        Finger.Tap(street.Find("Vacuum cleaner")!);
        Finish();
        Assert.Equal(0, Pumpkins[0].StickerParent.Count);
        // Emptied stickers may stay in the scene for a while, but must be gone from it within
        // twelve seconds.
        Assert.True(Happens(() => street.FindAll<MonoSticker>().Count == 0, within: 12));
    }

    [Fact]
    public void A_sticker_is_pulled_out_of_the_bar_moved_and_flicked_away()
    {
        Pick(Pumpkins[2]);
        Finger.Drag(Buttons()[0], Spot.Viewport(0.4f, 0.6f), 0.5f);
        MonoSticker eye = street.FindAll<MonoSticker>().Single();
        Vector3 before = eye.WorldPos;
        // A slow drag, one second for a tenth of the screen, moves the sticker and leaves it on
        // the table. The quick one further down takes 0.12 seconds for four times that way and
        // throws it off.
        Finger.Drag(Spot.Viewport(0.4f, 0.6f), Spot.Viewport(0.5f, 0.6f), 1);
        Assert.InRange(eye.WorldPos.X - before.X, 0.1f, 0.6f);

        // Only in a finger and in flight it is seen beyond the pumpkin's edge.
        Assert.Equal(MaskInteraction.VisibleInside, eye.spriteRenderer!.maskInteraction);
        Assert.Equal(1, OnTable.Count);
        Finger.Drag(Spot.Viewport(0.5f, 0.6f), Spot.Viewport(0.9f, 0.7f), 0.12f);
        Assert.Equal(0, OnTable.Count);
        Assert.Equal(MaskInteraction.None, eye.spriteRenderer.maskInteraction);
        Assert.True(Happens(() => eye.IsDestroyed, within: 8));
    }

    [Fact]
    public void What_is_put_down_beside_the_pumpkin_falls()
    {
        Pick(Pumpkins[0]);
        // This sticker stays on the pumpkin. It gives the size to compare with and is the one that
        // must be left at the end.
        Finger.Tap(Buttons()[0]).Wait(1);
        float size = SizeOnTable();

        // Let go while it still grows.
        Finger.Drag(Buttons()[0], Spot.Viewport(0.1f, 0.3f), 0.2f);
        Assert.Equal(1, OnTable.Count);
        Assert.True(Happens(() =>
        {
            List<MonoSticker> stickers = street.FindAll<MonoSticker>();
            // Checked at each look while the other sticker falls, not just at the end, so growing
            // beyond 1.3 times the usual size fails at once.
            Assert.All(stickers, sticker => Assert.InRange(sticker.Transform.WorldScale.X, 0, size * 1.3f));
            return stickers.Count == 1;
        }, within: 3));
    }

    [Fact]
    public void Each_finger_pulls_out_its_own_sticker()
    {
        Pick(Pumpkins[0]);
        SceneObject[] bar = Buttons();
        var other = new Finger(Stage, id: 1);
        Finger.Down(bar[0]);
        // Both fingers are down before either moves, so the two drags overlap and could be mixed
        // up if they shared any state.
        other.Down(bar[2]);
        Finger.MoveTo(Spot.Viewport(0.4f, 0.6f), 0.3f);
        other.MoveTo(Spot.Viewport(0.6f, 0.6f), 0.3f);
        Finger.Up();
        other.Up();
        // A sticker doesn't name its button, so each is traced back by its picture. The first and
        // the third button must turn up, in the order in which they were pressed.
        Assert.Equal([bar[0], bar[2]],
            street.FindAll<MonoSticker>()
                .Select(sticker => bar.First(button => button.Get<StickerButton>()!.stickerImage!.sprite == sticker.Sprite)));
    }

    [Fact]
    public void A_finger_that_rests_on_another_pumpkin_takes_nothing_off_the_table()
    {
        Pick(Pumpkins[0]);
        Finish();
        Stage.Run(4);
        var other = new Finger(Stage, id: 1);
        // This finger stays on the third pumpkin while the second is opened and decorated. Lifting
        // it must neither remove the new sticker nor put one on the third, hence the counts 0, 1,
        // 0.
        other.Down(Pumpkins[2].SceneObject);
        Finger.Tap(Pumpkins[1].SceneObject).Wait(1);
        Assert.True(street.Find("Table for stickers") is { ActiveInHierarchy: true });
        Finger.Tap(Buttons()[0]).Wait(0.5f);
        other.Up();
        Assert.Equal(1, OnTable.Count);
        Finish();
        Assert.Equal([0, 1, 0], Pumpkins.Select(static pumpkin => pumpkin.StickerParent.Count));
        Stage.Run(4);
        Finger.Tap(Pumpkins[2].SceneObject).Wait(1);
        Assert.True(street.Find("Table for stickers") is { ActiveInHierarchy: true });
    }

    private float SizeOnTable() => OnTable.SceneObject.GetAllInChildren<MonoSticker>()[0].Transform.WorldScale.X;

    private SceneObject[] Buttons() => [.. street.FindAll<StickerButton>().Select(button => button.SceneObject)];

    /// <summary>As a tap does, wherever the camera is.</summary>
    private void Pick(MonoStickerSurface pumpkin)
    {
        // The click goes straight to the pumpkin instead of through a place on the screen, so it
        // also arrives when the pumpkin is out of view.
        pumpkin.SceneObject.Send(PointerEvent.Click, new PointerData());
        Stage.Run(0.6f);
    }

    private void Finish()
    {
        Finger.Tap(street.Find("Pumpkin is ready")!);
        Stage.Run(0.4f);
    }
}
