/*
 * Puts a panel with four kinds of controls into the top right corner of a canvas. Build makes the
 * panel, button, switch and slider, and AddRow the scrolling row. All plain images come from
 * AddImage and share one round sprite, which they tint and stretch.
 */
namespace Gallery;

/// <summary>Controls on a canvas: a button, a switch, a slider and a row to scroll.</summary>
internal static class CanvasExhibit
{
    /// <summary>
    /// The function is the distance to a circle of radius 1, negative inside. Borders of 31 on both
    /// sides of 64 leave only 2 in the middle to stretch, so the ends stay round at any size.
    /// </summary>
    private static readonly Sprite Round = new(Dots.Shape("Round", 64, place => place.Length() - 1)) { Border = new Vector4(31) };

    public static void Build(Scene scene)
    {
        Canvas canvas = scene.Create("Canvas").Add<Canvas>();
        Image panel = canvas.AddElement<Image>("Panel", new Vector2(480, 330),
            author: image => (image.sprite, image.color) = (Round, new Color(1, 1, 1, 0.85f)));
        panel.Box.AnchorMin = panel.Box.AnchorMax = Vector2.One;
        // Counted from the corner to the panel's middle. Half the panel is 240 by 165, which
        // leaves a margin of 30 on both sides.
        panel.Box.AnchoredPosition = new Vector2(-270, -195);

        Image button = AddImage(panel, "Button", new Vector2(260, 90), new Vector2(-75, 95), Toy.Red);
        Label count = button.AddElement<Label>("Count", new Vector2(220, 80),
            author: label => (label.text, label.style.alignment) = ("0", Alignment.MiddleCenter));
        // The listener keeps this variable alive, so each canvas that is built counts for itself
        // from 0.
        int taps = 0;
        button.SceneObject.Add<Button>().onClick.Listen(() => count.text = (++taps).ToString());

        Image toggle = AddImage(panel, "Switch", new Vector2(90, 90), new Vector2(150, 95), "CBD5E0");
        Image mark = AddImage(toggle, "Mark", new Vector2(60, 60), Vector2.Zero, Toy.Green);
        toggle.SceneObject.Add<Toggle>(added => added.mark = mark);

        Image track = AddImage(panel, "Slider", new Vector2(410, 50), new Vector2(0, 5), "CBD5E0");
        Image handle = AddImage(track, "Handle", new Vector2(50, 50), Vector2.Zero, Toy.Blue);
        track.SceneObject.Add<Slider>(slider => slider.handle = handle.Box);

        AddRow(panel);
    }

    private static void AddRow(Image panel)
    {
        Image window = AddImage(panel, "Row", new Vector2(410, 100), new Vector2(0, -90), "EDF2F7");
        window.SceneObject.Add<RectMask>();
        UIRect content = window.AddElement<UIRect>("Content", new Vector2(800, 100));
        for (int i = 0; i < 8; i++)
        {
            // Eight dots at steps of 100 fill the content's 800, with their middles from -350 to
            // 350. The window shows 410 of that, and its mask hides the rest. Five colours go
            // round, so Dot5 looks like Dot0.
            AddImage(content, $"Dot{i}", new Vector2(80, 80), new Vector2(i * 100 - 350, 0), Toy.Colors[i % 5]);
        }

        window.SceneObject.Add<ScrollView>(view => (view.content, view.vertical) = (content, false));
    }

    private static Image AddImage(Component parent, string name, Vector2 size, Vector2 at, string color) =>
        parent.AddElement<Image>(name, size, at, image => (image.sprite, image.color) = (Round, Color.FromHex(color)));
}
