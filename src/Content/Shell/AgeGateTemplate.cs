using System.Globalization;
using System.Numerics;
using Bravonauts.App;
using Gate = Bravonauts.App.AgeGate;

namespace Bravonauts.Content.Shell;

/// <summary>The parental gate: a question that only adults can read, and a number pad for the answer.</summary>
internal static class AgeGateTemplate
{
    private const int AboveMenus = 150;
    private const float KeySize = 130;

    private static readonly Color Blue = Color.FromHex("19B8D3");
    private static readonly Color Gray = Color.FromHex("5B6B7A");

    public static SceneObject Make()
    {
        var root = new SceneObject("AgeGate_Landscape");
        Canvas canvas = root.Add<Canvas>(added => added.sortingOrder = AboveMenus);
        root.Add<CanvasScaler>();
        Image all = canvas.AddElement<Image>("View", default, author: image =>
        {
            image.color = new Color(0.05f, 0.15f, 0.3f, 0.6f);
            image.Box.Stretch();
        });
        Image panel = all.AddElement<Image>("Panel", new Vector2(1320, 780), author: image => image.sprite = Drawn.Bar(120));
        AddText(panel, "Title", new Vector2(-290, 270), 62, Gray, "ParentalGate/title");
        AddText(panel, "Instruction", new Vector2(-290, 150), 38, Gray, "ParentalGate/instruction");

        Gate gate = root.Add<Gate>(added =>
        {
            added.ageGateUI = all.SceneObject;
            added.ageGatePanel = panel.Transform;
            added.yearInputText = AddText(panel, "Year", new Vector2(-290, -20), 120, Blue);
            added.finePrintText = AddText(panel, "Purpose", new Vector2(-290, -240), 28, Gray);
        });
        AddPad(panel, gate);
        AddKey(panel, "Close", new Vector2(600, 330), 90, Gray, gate, static g => g.CloseAgeGateWithError())
            .AddElement<Image>("Cross", new Vector2(44), author: image => image.sprite = Drawn.Cross);
        all.SceneObject.SetActive(false);
        return root;
    }

    private static void AddPad(Image panel, Gate gate)
    {
        for (int number = 0; number <= 9; number++)
        {
            int key = number;
            Vector2 place = number == 0 ? new Vector2(1, 3) : new Vector2((number - 1) % 3, (number - 1) / 3);
            Label label = AddText(AddKey(panel, $"Key{number}", OnPad(place), KeySize, Blue, gate, g => g.AddNumber(key)), "Number", Vector2.Zero, 64, Color.White);
            label.text = number.ToString(CultureInfo.InvariantCulture);
        }

        AddKey(panel, "Delete", OnPad(new Vector2(2, 3)), KeySize, Gray, gate, static g => g.DeleteNumber())
            .AddElement<Image>("Arrow", new Vector2(70), author: image => image.sprite = Drawn.Back);
    }

    private static Vector2 OnPad(Vector2 place) => new Vector2(205, 215) + place * new Vector2(KeySize + 22, -KeySize - 22);

    private static Image AddKey(Image panel, string name, Vector2 at, float size, Color color, Gate gate, Action<Gate> press)
    {
        Image key = panel.AddElement<Image>(name, new Vector2(size), at, image => (image.sprite, image.color) = (Drawn.Disc, color));
        key.SceneObject.Add<Button>().onClick.Call(gate, press);
        return key;
    }

    private static Label AddText(Image parent, string name, Vector2 at, float size, Color color, string term = "")
    {
        Label label = parent.AddElement<Label>(name, new Vector2(600, size * 3), at, made =>
        {
            made.color = color;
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
