/*
 * Checks the controls as a player uses them: buttons, scroll views, sliders, text fields,
 * drop-downs, toggles, fading views and layouts. A test builds its control on the shared canvas,
 * drives it with Finger, the wheel or the keyboard, and compares the control's state or the values
 * its events gave. Input and layout take effect as the stage steps, so the waits between actions
 * matter. The scrolling tests share PutRow, whose content can travel by its width minus the view's
 * 400 units.
 */
using System.Numerics;
using R3;

namespace Engine.Tests.UI;

public sealed class ControlTests : CanvasTest
{
    [Fact]
    public void A_button_answers_taps_and_code_alike_unless_something_above_forbids_it()
    {
        Image panel = Canvas.AddElement<Image>("Panel", new Vector2(500));
        CanvasGroup group = panel.SceneObject.Add<CanvasGroup>();
        Button button = panel.AddElement<Image>("Button", new Vector2(100)).SceneObject.Add<Button>();
        int clicks = 0;
        List<PointerData> pressed = [];
        button.onClick.Listen(() => clicks++);
        button.Pressed.Subscribe(pressed.Add);

        Finger.Tap(button);
        Assert.True(button.Click());
        // A tap reaches both onClick and Pressed. Click() from code reaches onClick alone, which
        // makes two clicks and one press.
        Assert.Equal((2, 1), (clicks, pressed.Count));

        // The group sits on the panel, not on the button, yet it stops the tap as well as the call
        // from code, which then returns false.
        group.interactable = false;
        Finger.Tap(button);
        Assert.False(button.Click());
        Assert.Equal((2, 1), (clicks, pressed.Count));
    }

    [Fact]
    public void Dragging_a_button_scrolls_the_view_around_it_and_taps_nothing()
    {
        ScrollView view = PutRow(tiles: 10);
        Button tile = view.content.GetInChildren<Button>()!;
        int clicks = 0;
        tile.onClick.Listen(() => clicks++);
        Assert.Equal(0, view.NormalizedPosition.X, 3);

        Vector2 place = ScreenPlaces.Of(tile.SceneObject).Center;
        // Resting for 0.3 seconds before lifting keeps the drag from ending as a flick, so the
        // content stays where the finger left it.
        Finger.Down(tile).MoveTo(place - new Vector2(60, 0), 0.1f).Wait(0.3f).Up();
        Assert.Equal(0, clicks);
        Assert.Equal(-60, view.content.AnchoredPosition.X, 1f);
        // Ten tiles make 1000 units in a view of 400, so there are 600 to travel and 60 of them
        // are 0.1.
        Assert.Equal(0.1f, view.NormalizedPosition.X, 0.01f);

        // A drag that goes on to something else lets the content go back to its place.
        tile = view.content.GetInChildren<Button>()!;
        Finger.Down(view).MoveTo(place + new Vector2(500, 0), 0.2f);
        Assert.True(view.content.AnchoredPosition.X > 20);
        // Hands the drag to the canvas at the view's next drag event. Take(1) ends the
        // subscription, so later drags in this test stay with the view.
        view.When(PointerEvent.Drag).Take(1).Subscribe(data => data.DragTarget = Canvas.SceneObject);
        Finger.MoveTo(place + new Vector2(510, 0)).Wait(0.8f);
        // The content is back at its start while the finger is still down: losing the drag is
        // enough, no lifting is needed.
        Assert.Equal(0, view.content.AnchoredPosition.X, 3);
        Finger.Up();

        // Switched off in mid-drag the content stays, though the finger goes on.
        tile = view.content.SceneObject.GetAllInChildren<Button>()[2];
        Finger.Down(tile).MoveTo(place - new Vector2(50, 0), 0.1f);
        // Read right after the switch, the position must hold although the finger travels another
        // 200 units.
        view.horizontal = false;
        float stopped = view.content.AnchoredPosition.X;
        Finger.MoveTo(place - new Vector2(250, 0), 0.2f).Up();
        Assert.Equal(stopped, view.content.AnchoredPosition.X);

        // Nor does it go on with a drag during which it was hidden.
        view.horizontal = true;
        tile = view.content.SceneObject.GetAllInChildren<Button>()[2];
        Finger.Down(tile).MoveTo(place - new Vector2(100, 0), 0.1f);
        // Hiding and showing again drops the drag, so the finger's further way moves nothing even
        // though the view is active and horizontal once more.
        view.SceneObject.SetActive(false);
        view.SceneObject.SetActive(true);
        stopped = view.content.AnchoredPosition.X;
        Finger.MoveTo(place - new Vector2(250, 0), 0.2f).Up();
        Assert.Equal(stopped, view.content.AnchoredPosition.X, 0.5f);
    }

    [Fact]
    public void The_wheel_moves_the_view_below_the_mouse_as_far_as_it_goes()
    {
        ScrollView view = PutRow(tiles: 6);
        Turn(-1);
        // No mouse position has been reported yet, so the wheel has no view below it and nothing
        // moves.
        Assert.Equal(0, view.content.AnchoredPosition.X);

        Stage.Get<Pointers>().Report(new PointerSample(PointerData.Mouse, PointerPhase.Moved, ScreenPlaces.Of(view.SceneObject).Center));
        Turn(-1);
        // Six tiles leave 600 - 400 = 200 units to travel. One notch covers a part of that, and
        // five more are cut off at -200.
        Assert.InRange(view.content.AnchoredPosition.X, -199, -1);
        Turn(-5);
        Assert.Equal(-200, view.content.AnchoredPosition.X, 0.01f);
        Turn(9);
        Assert.Equal(0, view.content.AnchoredPosition.X, 0.01f);

        void Turn(float notches)
        {
            Stage.Get<Pointers>().ReportWheel(new Vector2(0, notches));
            // Gives the view time to take in the notch before its position is read.
            Stage.Run(0.2f);
        }
    }

    /// <summary>
    /// The finger pulls 200 units past the start. Elastic content follows by only a part of that
    /// and returns to 0, clamped content does not move, and unrestricted content follows fully and
    /// stays.
    /// </summary>
    [Theory]
    [InlineData(ScrollMovement.Elastic, 20, 110, 0)]
    [InlineData(ScrollMovement.Clamped, 0, 0, 0)]
    [InlineData(ScrollMovement.Unrestricted, 200, 200, 200)]
    public void Content_pulled_beyond_its_end_gives_way_as_its_movement_says(ScrollMovement movement, float least, float most, float rest)
    {
        ScrollView view = PutRow(tiles: 10);
        view.movement = movement;
        // Without gliding, any movement after the finger lifts is the content returning to its
        // bounds.
        view.glides = false;
        Vector2 start = ScreenPlaces.Of(view.SceneObject).Center;
        Finger.Down(start).MoveTo(start + new Vector2(200, 0), 0.2f);
        Assert.InRange(view.content.AnchoredPosition.X, least, most);
        Finger.Up().Wait(1);
        Assert.Equal(rest, view.content.AnchoredPosition.X, 0.5f);
    }

    [Fact]
    public void A_flicked_view_glides_on_and_stops_at_a_touch()
    {
        // Forty tiles leave 3600 units to travel, so the glide is not cut short by the end of the
        // content.
        ScrollView view = PutRow(tiles: 40);
        Vector2 start = ScreenPlaces.Of(view.SceneObject).Center;
        Finger.Drag(start, start - new Vector2(150, 0), 0.1f);
        float lifted = view.content.AnchoredPosition.X;
        Stage.Run(0.3f);
        float later = view.content.AnchoredPosition.X;
        Assert.True(later < lifted - 50, $"{lifted} {later}");

        Finger.Down(start);
        // Read just after the finger goes down; half a second later the position must be exactly
        // the same, so the glide has ended and not merely slowed.
        float touched = view.content.AnchoredPosition.X;
        Finger.Wait(0.5f);
        Assert.Equal(touched, view.content.AnchoredPosition.X);
    }

    [Fact]
    public void A_slider_follows_the_finger_and_tells_of_values_written_by_code()
    {
        Slider slider = Canvas.AddElement<Image>("Slider", new Vector2(200, 40)).SceneObject.Add<Slider>();
        slider.highest = 10;
        slider.takesWholeNumbers = true;
        slider.handle = slider.AddElement<Image>("Handle", new Vector2(20)).Box;
        List<float> told = [];
        slider.onChanged.Listen(told.Add);

        // Rounded to 3, so the next line writes the value it already has and tells nothing. That
        // is why told[1] is the 5 from the finger, which lands in the middle of 0 to 10.
        slider.Value = 3.2f;
        slider.Value = 3;
        Finger.Drag(new Vector2(960, 540), new Vector2(1300, 540), 0.1f);
        Assert.Equal(3, told[0]);
        Assert.Equal(5, told[1]);
        Assert.Equal(10, told[^1]);
        // The finger went on to 1300, but the slider ends at 960 + 100, and value and handle stop
        // there.
        Assert.Equal(1060, ScreenPlaces.Of(slider.handle.SceneObject).Center.X);
    }

    [Fact]
    public void A_line_is_typed_into_once_it_was_tapped_and_until_the_finger_goes_elsewhere()
    {
        var hidden = new SceneObject("Field") { Layer = Layers.UI };
        hidden.Add<Image>().Box.Size = new Vector2(400, 60);
        Label label = new SceneObject("Text", hidden.Transform).Add<Label>();
        // The label is set while the field is still outside the scene; the field enters it
        // complete when it is put under the canvas below.
        InputField field = hidden.Add<InputField>(added => added.label = label);
        hidden.Transform.SetParent(Canvas.Transform, keepWorldPose: false);
        List<string> ends = [];
        field.onEditEnd.Listen(ends.Add);
        Keyboard keyboard = Stage.Get<Keyboard>();

        // Nothing has the focus before the tap, so this text goes nowhere.
        Type("lost", []);
        Assert.Equal("", field.Text);
        Finger.Tap(field);
        // Left puts the caret before the p and Backspace takes the x, leaving "hep". The l then
        // goes in at the caret, and End moves behind "help" for the exclamation mark.
        Type("hexp", [Key.Left, Key.Backspace]);
        Type("l", [Key.End]);
        Type("!", []);
        Assert.Equal("help!", field.Text);
        field.kind = InputKind.WholeNumber;
        field.Text = "";
        // A whole-number field refuses letters, so only the 12 that follows is kept.
        Type("x", []);
        Type("12", []);
        Assert.Equal("12", field.Text);
        Finger.Tap(new Vector2(10, 10));
        Assert.False(field.HasFocus);
        // The end of editing is told once, when the tap elsewhere takes the focus, with the text
        // as it then stands.
        Assert.Equal(["12"], ends);

        void Type(string text, Key[] keys)
        {
            // The text gets a step before the keys, and each key one of its own, so they act in
            // the order written.
            keyboard.Report(text);
            Stage.Step();
            foreach (Key key in keys)
            {
                keyboard.Report(key, isDown: true);
                keyboard.Report(key, isDown: false);
                Stage.Step();
            }
        }
    }

    [Fact]
    public void A_drop_down_shows_its_options_and_takes_the_one_that_is_tapped()
    {
        var hidden = new SceneObject("Choice") { Layer = Layers.UI };
        hidden.Add<Image>().Box.Size = new Vector2(200, 40);
        UIRect list = new SceneObject("List", hidden.Transform).Add<UIRect>();
        // Places the list 200 units below the field, so that the two do not cover each other and a
        // tap hits the one meant.
        list.AnchoredPosition = new Vector2(0, -200);
        list.SceneObject.Add<ColumnLayout>();
        Button entry = new SceneObject("Entry", list.Transform).Add<Button>();
        entry.SceneObject.Add<Image>().Box.Size = new Vector2(200, 40);
        new SceneObject("Text", entry.Transform).Add<Label>();
        DropDown choice = hidden.Add<DropDown>(added => (added.list, added.entry, added.options) = (list, entry, ["A", "B", "C"]));
        hidden.Transform.SetParent(Canvas.Transform, keepWorldPose: false);
        List<int> told = [];
        choice.onChanged.Listen(told.Add);

        Finger.Tap(choice);
        Assert.True(choice.IsOpen);
        // Child 0 is the entry that serves as the pattern, so the options begin at child 1. Child
        // 2 is "B", told as index 1.
        Finger.Tap(list.Transform.Children[2]);
        Assert.Equal([1], told);
        Assert.False(choice.IsOpen);
    }

    [Fact]
    public void A_hidden_view_fades_out_lets_touches_through_and_goes_on_living()
    {
        UIView view = Canvas.AddElement<Image>("View", new Vector2(200)).SceneObject.Add<UIView>();
        view.Hide();
        // Touches go through as soon as Hide is called, before any step has faded the view.
        Assert.False(Stage.Get<Pointers>().Pick(new Vector2(960, 540)).Exists);
        // With game time standing still the alpha must change all the same, both in fading out and
        // in coming back from the middle of the fade.
        Time.Scale = 0;
        Stage.Run(0.15f);
        Assert.InRange(view.Group.alpha, 0.01f, 0.9f);
        view.Show();
        Stage.Run(0.4f);
        Assert.Equal(1, view.Group.alpha);
        view.Hide(instantly: true);
        Assert.Empty(Painted());
        // Hidden means no longer painted, not switched off: the view remains on.
        Assert.True(view.IsOn);
    }

    [Fact]
    public void Layouts_place_children_once_and_then_leave_them_alone()
    {
        UIRect panel = Canvas.AddElement<UIRect>("Panel", new Vector2(400, 300));
        GridLayout grid = panel.SceneObject.Add<GridLayout>();
        grid.cellSize = new Vector2(100, 50);
        grid.spacing = new Vector2(20, 10);
        grid.padding = new Edges(10);
        UIRect[] cells = [.. Enumerable.Range(0, 4).Select(i => panel.AddElement<UIRect>($"Cell{i}", new Vector2(1)))];
        Stage.Step();
        // The first centre is the padding of 10 plus half a cell, (60, -35). Columns follow every
        // 120 units. Three need 360 of the 400 and a fourth would need 480, so the last cell
        // starts a new row 60 lower.
        Assert.Equal([new(60, -35), new(180, -35), new(300, -35), new(60, -95)], cells.Select(cell => cell.AnchoredPosition));

        cells[1].AnchoredPosition = new Vector2(7, 7);
        Stage.Step();
        // A step does not run the layout again by itself, so a cell moved by code keeps its place.
        Assert.Equal(new Vector2(7, 7), cells[1].AnchoredPosition);

        cells[0].SceneObject.SetActive(false);
        grid.alignment = Alignment.BottomCenter;
        // Arranges without waiting for a step. The hidden cell no longer counts, and the three
        // left are 340 wide: (400 - 340) / 2 + 50 = 80 for the first, and 300 - 10 - 25 = 265 down
        // from the top.
        Stage.Get<Arrangements>().Update();
        Assert.Equal([new(80, -265), new(200, -265), new(320, -265)], cells[1..].Select(cell => cell.AnchoredPosition));

        // A disabled grid does not react to the cell that comes back, so the others stay where
        // they were.
        grid.Enabled = false;
        cells[0].SceneObject.SetActive(true);
        Stage.Step();
        Assert.Equal(new Vector2(80, -265), cells[1].AnchoredPosition);
    }

    /// <summary>
    /// The aspect is width over height. In a panel of 400 × 300, fitting gives 400 × 200 and
    /// covering 600 × 300. The third mode ignores the panel and takes twice its own height of 50.
    /// </summary>
    [Theory]
    [InlineData(AspectMode.FitsInParent, 400, 200)]
    [InlineData(AspectMode.CoversParent, 600, 300)]
    [InlineData(AspectMode.HeightControlsWidth, 100, 50)]
    public void A_picture_keeps_its_shape(AspectMode mode, float width, float height)
    {
        UIRect panel = Canvas.AddElement<UIRect>("Panel", new Vector2(400, 300));
        AspectFit fit = panel.AddElement<AspectFit>("Picture", new Vector2(70, 50));
        fit.aspect = 2;
        fit.mode = mode;
        Stage.Step();
        Assert.Equal(new Vector2(width, height), fit.Get<UIRect>()!.Size);
    }

    [Fact]
    public void A_warm_canvas_costs_no_memory_while_it_is_drawn_and_touched()
    {
        ScrollView view = PutRow(tiles: 10);
        view.SceneObject.Add<RectMask>();
        Canvas.AddElement<Label>("Label", new Vector2(400, 100), new Vector2(0, 200)).text = "Hello";
        var painting = new Painting();
        Finger.Down(view).MoveTo(new Vector2(900, 540));
        Pointers pointers = Stage.Get<Pointers>();
        // Warms up lists and buffers, so that the measured frames show only what each frame costs.
        Play(frames: 20);
        Assert.Equal(0, Garbage.Of(() => Play(frames: 100)));

        void Play(int frames)
        {
            for (int frame = 0; frame < frames; frame++)
            {
                // The finger is still down and swings between 900 and 880, so there is a drag to
                // handle in each frame.
                pointers.Report(new PointerSample(0, PointerPhase.Moved, new Vector2(900 - frame % 2 * 20, 540)));
                Stage.Step();
                painting.Clear();
                Canvas.Paint(painting);
            }
        }
    }

    [Fact]
    public void A_toggle_changes_with_each_tap_and_shows_it()
    {
        Image box = Canvas.AddElement<Image>("Box", new Vector2(100));
        Image tick = box.AddElement<Image>("Tick", new Vector2(50));
        Toggle toggle = box.SceneObject.Add<Toggle>(it => it.mark = tick);
        // Both expected values are read before the first tap, so the test holds whether the toggle
        // starts on or off: the first tap flips it and the second brings it back.
        foreach (bool isOn in (bool[])[!toggle.Value, toggle.Value])
        {
            Finger.Tap(box);
            Assert.Equal((isOn, isOn), (toggle.Value, tick.Enabled));
        }
    }

    /// <summary>A view of 400 units with a row of buttons, each 100 wide.</summary>
    private ScrollView PutRow(int tiles)
    {
        Image frame = Canvas.AddElement<Image>("Row", new Vector2(400, 100));
        ScrollView view = frame.SceneObject.Add<ScrollView>();
        view.vertical = false;
        view.content = view.AddElement<UIRect>("Content", new Vector2(400, 100));
        // With pivot and anchors at the left edge, x is 0 when the row is at its start and goes
        // negative as it scrolls on.
        view.content.Pivot = view.content.AnchorMin = view.content.AnchorMax = new Vector2(0, 0.5f);
        view.content.AnchoredPosition = Vector2.Zero;
        // Widens the content from 400 to the sum of its tiles, 1000 for ten, which is what gives
        // the view something to scroll.
        view.content.SceneObject.Add<RowLayout>().fitsChildren = true;
        for (int i = 0; i < tiles; i++)
        {
            view.content.AddElement<Image>($"Tile{i}", new Vector2(100)).SceneObject.Add<Button>();
        }

        // Lets the layout place the tiles and size the content before a test reads or touches
        // them.
        Stage.Step();
        return view;
    }
}
