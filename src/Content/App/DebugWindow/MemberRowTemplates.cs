/*
 * Builds the templates from which the member view is put together: a scrolling list, one row for
 * labels, fields, lists and methods each, and the inputs that go into them. Make joins the list
 * with the row factory. MakeRows first creates the input factory and the label, because the other
 * rows refer to them. Wherever a value is to be edited, a row contains just an InputFieldContainer
 * that knows the input factory, so the rows themselves don't depend on the kind of value.
 */
using System.Numerics;
using Quillory.DebugWindow;
using static Bravonauts.Content.DebugWindowParts;

namespace Bravonauts.Content;

/// <summary>A row for each kind of member, and an input for each kind of value.</summary>
internal static class MemberRowTemplates
{
    private const float RowHeight = 44;
    /// <summary>
    /// Where names end and inputs begin. Fields and methods share it, so their columns line up
    /// under each other.
    /// </summary>
    private const float InputsFrom = 0.4f;

    public static MemberViewFactory Make() => new() { Name = "Members", viewPrefab = MakeView(), uiFactory = MakeRows() };

    private static SceneObject MakeView()
    {
        // Without a parent, as it is a template. The ScrollViewList gets the content and not the
        // view, so that rows land in the column that scrolls.
        UIRect view = Area("Members", null, Vector2.Zero, Vector2.One);
        (_, UIRect content) = Scrolling(view.SceneObject);
        view.SceneObject.Add<ScrollViewList>(list => list.contentTransform = content);
        return view.SceneObject;
    }

    private static MemberUIComponentFactory MakeRows()
    {
        // One factory and one label serve several rows. They are shared by reference, so a change
        // to either shows wherever it is used.
        FieldUiFactory inputs = MakeInputs();
        DebugWindowLabel label = MakeLabel();
        return new MemberUIComponentFactory
        {
            Name = "Rows",
            labelAssetReference = label,
            fieldAssetReference = MakeField(inputs),
            listFieldAssetReference = MakeList(inputs, label),
            methodAssetReference = MakeMethod(inputs),
        };
    }

    private static DebugWindowLabel MakeLabel()
    {
        SceneObject row = Row("Label", RowHeight).SceneObject;
        Label text = Text("Text", row);
        text.color = Color.Yellow;
        return row.Add<DebugWindowLabel>(label => label.label = text);
    }

    private static DebugWindowField MakeField(FieldUiFactory inputs)
    {
        SceneObject row = Row("Field", RowHeight).SceneObject;
        Label name = Text("Name", row, to: InputsFrom);
        // The container takes the rest of the width after the name, from 0.4 to 1.
        InputFieldContainer input = MakeContainer(Area("Input", row, new Vector2(InputsFrom, 0), Vector2.One), inputs);
        return row.Add<DebugWindowField>(field => (field.label, field.inputField) = (name, input));
    }

    /// <summary>
    /// The row is a column of its own: a head with the name, and below it the items. Both the row
    /// and the items fit their children, so the row becomes higher as entries are added.
    /// </summary>
    private static DebugWindowListField MakeList(FieldUiFactory inputs, DebugWindowLabel label)
    {
        SceneObject row = Row("List", RowHeight).SceneObject;
        AddColumn(row);
        Label name = Text("Name", Row("Head", RowHeight, row).SceneObject);
        // Starts at height 0, so that an empty list takes up no room below its head.
        UIRect items = Row("Items", 0, row);
        AddColumn(items.SceneObject);

        // Made without a parent on purpose: it is the template for entries, and inside the items
        // it would itself appear as one.
        SceneObject item = Row("Item", RowHeight).SceneObject;
        Label index = Text("Index", item, Alignment.MiddleRight, to: 0.1f);
        InputFieldContainer input = MakeContainer(Area("Input", item, new Vector2(0.1f, 0), Vector2.One), inputs);
        ListItemField entry = item.Add<ListItemField>(field => (field.indexText, field.inputFieldContainer) = (index, input));
        return row.Add<DebugWindowListField>(list =>
        {
            list.label = name;
            list.listRoot = items;
            list.listItemPrefab = entry;
            list.labelPrefab = label;
        });
    }

    /// <summary>
    /// Just the left part with the name is the button. The parameters lie beside it, so that
    /// clicking into an input doesn't call the method.
    /// </summary>
    private static DebugWindowMethod MakeMethod(FieldUiFactory inputs)
    {
        SceneObject row = Row("Method", RowHeight).SceneObject;
        SceneObject pressed = Area("Call", row, Vector2.Zero, new Vector2(InputsFrom, 1)).SceneObject;
        Label name = Text("Name", pressed);
        UIRect parameters = Area("Parameters", row, new Vector2(InputsFrom, 0), Vector2.One);
        parameters.SceneObject.Add<RowLayout>(line => line.spacing = 8);
        UIRect parameter = Row("Parameter", RowHeight);
        // Replaces the width of 600 from Row, so that parameters fit side by side: two of them
        // take 220 + 8 + 220 = 448.
        parameter.Size = new Vector2(220, RowHeight);
        InputFieldContainer input = MakeContainer(parameter, inputs);
        return row.Add<DebugWindowMethod>(method =>
        {
            method.memberLabel = name;
            method.button = Pressable(pressed);
            method.inputFieldTemplate = input;
            method.fieldContainer = parameters;
        });
    }

    /// <summary>
    /// For rows inside a row. It sets no spacing, unlike the column in Scrolling.
    /// </summary>
    private static void AddColumn(SceneObject area) =>
        area.Add<ColumnLayout>(column => (column.fitsChildren, column.stretchesChildren) = (true, true));

    /// <summary>
    /// Adds no input itself, just the factory from which one can be had.
    /// </summary>
    private static InputFieldContainer MakeContainer(UIRect area, FieldUiFactory inputs) =>
        area.SceneObject.Add<InputFieldContainer>(container => container.fieldFactory = inputs);

    /// <summary>
    /// Each template is a separate object without a parent. The colour and number inputs are
    /// composed of the same text fields and sliders as the rest.
    /// </summary>
    private static FieldUiFactory MakeInputs() => new()
    {
        Name = "Inputs",
        textFieldPrefab = MakeText(Area("Text", null, Vector2.Zero, Vector2.One).SceneObject),
        sliderFieldPrefab = MakeSlider(),
        toggleFieldPrefab = MakeToggle(),
        colorFieldPrefab = MakeColor(),
    };

    /// <summary>
    /// The TextField goes on the given area and the control that is typed into becomes its child,
    /// so the same method serves a whole input and the small box beside a slider.
    /// </summary>
    private static TextField MakeText(SceneObject area, float to = 1)
    {
        InputField typing = Typing("Typing", area, to: to);
        return area.Add<TextField>(field => field.textInputField = typing);
    }

    private static SliderField MakeSlider()
    {
        SceneObject area = Area("Number", null, Vector2.Zero, Vector2.One).SceneObject;
        // The typed number takes a quarter of the width and the slider starts at 0.27, which
        // leaves a narrow gap. SliderField holds both, for the same value.
        TextField text = MakeText(Area("Text", area, Vector2.Zero, new Vector2(0.25f, 1)).SceneObject);
        Slider slider = Sliding("Slider", area, Color.Cyan, from: 0.27f);
        return area.Add<SliderField>(field => (field.textField, field.sliderField) = (text, slider));
    }

    private static ToggleField MakeToggle()
    {
        SceneObject area = Area("Switch", null, Vector2.Zero, Vector2.One).SceneObject;
        Toggle toggle = Switching("Toggle", area);
        return area.Add<ToggleField>(field => field.toggleField = toggle);
    }

    /// <summary>
    /// Divides one row by fractions: preview to 0.08, hex value from 0.09 to 0.28, then four
    /// sliders of 0.16 with gaps of 0.02. They add up to 4 * 0.16 + 3 * 0.02 = 0.7, just what is
    /// left from 0.3 to 1, so widening one means moving the others.
    /// </summary>
    private static ColorField MakeColor()
    {
        SceneObject area = Area("Colour", null, Vector2.Zero, Vector2.One).SceneObject;
        // Area adds an Image because a colour is given; without one, Get would find nothing to use
        // as the preview.
        Image preview = Area("Preview", area, Vector2.Zero, new Vector2(0.08f, 1), Color.White).SceneObject.Get<Image>()!;
        InputField hex = Typing("Hex", area, 0.09f, 0.28f);
        return area.Add<ColorField>(field =>
        {
            field.preview = preview;
            field.hexValue = hex;
            field.red = Sliding("Red", area, Color.Red, 0.3f, 0.46f);
            field.green = Sliding("Green", area, Color.Green, 0.48f, 0.64f);
            field.blue = Sliding("Blue", area, Color.Blue, 0.66f, 0.82f);
            field.alpha = Sliding("Alpha", area, Color.White, 0.84f, 1);
        });
    }
}
