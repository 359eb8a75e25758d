/*
 * Builds the age gate as a tree of scene objects: a dimmed view, a panel with four labels, a
 * number pad and a button to close. The Gate component sits on the root and gets references to the
 * view, the panel, the pad and the labels, while the keys call its methods. So the gate has to
 * exist before the keys, and the upright layout, which places labels, pad and closing button anew,
 * comes after them all.
 */
using System.Globalization;
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Content.Kits;
using Bravonauts.Menus;
using Gate = Bravonauts.App.AgeGate;

namespace Bravonauts.Content.Shell;

/// <summary>The parental gate: a question that only adults can read, and a number pad for the answer.</summary>
public static class AgeGateTemplate
{
    private const int AboveMenus = 150;
    private const float KeySize = 130;
    private const float KeyDistance = KeySize + 22;

    /// <summary>
    /// Plain and dark, so that it draws adults rather than children. Its other colours come from
    /// <see cref="global::AgeGate.GateProperties"/>.
    /// </summary>
    private static readonly Color Dark = Color.FromHex("10303C");

    public static SceneObject Make()
    {
        var root = new SceneObject("AgeGate_Landscape");
        Canvas canvas = root.AddCanvas(AboveMenus);
        Image all = canvas.AddElement<Image>("View", default, author: image =>
        {
            image.color = new Color(0.05f, 0.15f, 0.3f, 0.6f);
            image.Box.Stretch();
        });

        // Also a child who has come here by chance hears that it can touch.
        all.SceneObject.Add<HeardWhenTouched>();
        Image panel = all.AddElement<Image>("Panel", new Vector2(1320, 780), author: image => (image.sprite, image.color) = (Drawn.Bar(120), Dark));
        panel.SceneObject.Add<ShrinksToFit>(it => it.margin = new Vector2(60));
        // Room for three by four keys and a rim of 14, so 484 by 636. At X 330 it begins at 88,
        // clear of the labels, which end at 10.
        Image pad = panel.AddElement<Image>("Pad", new Vector2(KeyDistance * 3, KeyDistance * 4) + new Vector2(28), new Vector2(330, 0),
            image => image.sprite = Drawn.Bar(170));
        Gate gate = root.Add<Gate>(added =>
        {
            added.ageGateUI = all.SceneObject;
            added.ageGatePanel = panel.Transform;
            added.numberPanelBG = pad;
            added.titleText = AddText(panel, "Title", new Vector2(-290, 260), 72, "ParentalGate/title");
            added.instructionText = AddText(panel, "Instruction", new Vector2(-290, 115), 44, "ParentalGate/instruction");
            added.yearInputText = AddText(panel, "Year", new Vector2(-290, -70), 120);
            added.finePrintText = AddText(panel, "Purpose", new Vector2(-290, -240), 28);
            ShowAll(added.finePrintText);
        });
        AddKeys(pad, gate);
        // Ten units inside the panel's corner, as half of 1320 by 780 is 660 by 390. The upright
        // layout keeps the same distance from its own corner.
        Image close = AddKey(panel, "Close", new Vector2(650, 380), 90, gate, static g => g.CloseAgeGateWithError(), Drawn.Cross);
        panel.SceneObject.Add<UprightLayout>(it => (it.size, it.places) = (new Vector2(800, 1290),
        [
            (gate.titleText.Box, new Vector2(0, 540)),
            (gate.instructionText.Box, new Vector2(0, 415)),
            (gate.yearInputText.Box, new Vector2(0, 275)),
            (gate.finePrintText.Box, new Vector2(0, 125)),
            (pad.Box, new Vector2(0, -285)),
            (close.Box, new Vector2(390, 635)),
        ]));
        // The root stays active with the gate on it, and the gate holds this hidden view as
        // ageGateUI.
        all.SceneObject.SetActive(false);
        return root;
    }

    /// <summary>Links from outside may be long or full of tags, but must not hide where they lead.</summary>
    private static void ShowAll(Label purpose)
    {
        purpose.Box.Size = new Vector2(600, 180);
        purpose.style.readsTags = false;
        // Long text shrinks to fit, from the size that AddText has set down to 10, so AddText has
        // to come first.
        purpose.style.fitsBox = true;
        (purpose.style.smallestSize, purpose.style.largestSize) = (10, purpose.style.fontSize);
    }

    private static void AddKeys(Image pad, Gate gate)
    {
        for (int number = 0; number <= 9; number++)
        {
            // A copy for each key. The loop has one variable for all its rounds, so without the
            // copy every key would send its last value, 10.
            int key = number;
            // Digits fill three columns from the top, and 0 stands below 8. For 5 that is column
            // 1, row 1, which OnPad turns into (0, 76), since rows count downwards but Y grows
            // upwards.
            Vector2 place = number == 0 ? new Vector2(1, 3) : new Vector2((number - 1) % 3, (number - 1) / 3);
            Label label = AddText(AddKey(pad, $"Key{number}", OnPad(place), KeySize, gate, g => g.AddNumber(key)), "Number", Vector2.Zero, 64);
            label.color = Dark;
            label.text = number.ToString(CultureInfo.InvariantCulture);
        }

        AddKey(pad, "Delete", OnPad(new Vector2(2, 3)), KeySize, gate, static g => g.DeleteNumber(), Drawn.Back);
    }

    /// <param name="place">Column and row, from the top left.</param>
    private static Vector2 OnPad(Vector2 place) => (place - new Vector2(1, 1.5f)) * new Vector2(KeyDistance, -KeyDistance);

    /// <summary>
    /// The gate is handed to press as an argument, so the lambdas needn't capture it. An icon is
    /// half as wide as its key.
    /// </summary>
    private static Image AddKey(Image parent, string name, Vector2 at, float size, Gate gate, Action<Gate> press, Sprite? icon = null)
    {
        Image key = parent.AddElement<Image>(name, new Vector2(size), at, image => image.sprite = Drawn.Disc);
        key.SceneObject.Add<Button>().onClick.Call(gate, press);
        key.SceneObject.Add<ButtonSound>();
        if (icon != null)
        {
            key.AddElement<Image>("Icon", new Vector2(size / 2), author: image => (image.sprite, image.color) = (icon, Dark));
        }

        return key;
    }

    /// <summary>
    /// Without a term the label gets no TranslatedLabel, and other code sets its text, as AddKeys
    /// does for the digits.
    /// </summary>
    private static Label AddText(Image parent, string name, Vector2 at, float size, string term = "")
    {
        Label label = parent.AddElement<Label>(name, new Vector2(600, size * 3), at, made =>
        {
            made.style.fontSize = size;
            made.style.alignment = Alignment.MiddleCenter;
        });
        if (term.Length > 0)
        {
            label.SceneObject.Add<TranslatedLabel>().term = term;
        }

        return label;
    }
}
