/*
 * Puts a board with a greeting on the stand and replaces the text with a count at each tap.
 */
namespace Gallery;

/// <summary>A board that counts how often it is tapped.</summary>
internal static class TextExhibit
{
    public static void Build(Stand stand)
    {
        MeshRenderer board = Toy.Make(stand.Top, Shapes.Box(new Vector3(2.8f, 1.4f, 0.15f), 0.06f), "33415C", new Vector3(0, 0.8f, 0.4f), "Board");
        // The board is 0.15 thick, so its front is at -0.075 and the writing floats 0.025 before
        // it.
        var writing = new SceneObject("Writing", board.Transform, new Vector3(0, 0, -0.1f));
        SceneLabel label = writing.Add<SceneLabel>(added =>
        {
            added.text = "Hello <color=#FFC61A>you</color>!";
            added.style.fontSize = 44;
        });
        // The tap handler captures this variable, so the count lives on after Build. It goes up
        // before it is shown: the first tap writes 1.
        int taps = 0;
        board.WhenTapped(_ => label.text = $"<b>{++taps}</b> <color=#FFC61A>Olá!</color>");
    }
}
