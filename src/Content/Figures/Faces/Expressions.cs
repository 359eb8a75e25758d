/*
 * Builds the table of faces once, when the class is initialised, and answers which drawing fills a
 * cell of the atlas and which face stands in for a shut mouth during speech. Static initialisers
 * run from top to bottom, so the order of declarations matters: Made comes first, each Make call
 * appends to it and takes its offset from the count so far, and All and OpenSisters then read the
 * finished list. OffsetOf and DrawingAt describe one layout from two sides and have to change
 * together.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Bravonauts.Casting;

namespace Bravonauts.Content.Figures.Faces;

/// <summary>The faces that everyone can make. They fill the atlas in this order, four in a row.</summary>
public static class Expressions
{
    public const int Columns = 4;
    /// <summary>
    /// Columns * Rows is 32, exactly the number of faces made below. DrawingAt looks into Made for
    /// each cell, so with fewer faces the last cells would lead past the end of the list.
    /// </summary>
    public const int Rows = 8;

    /// <summary>
    /// Speaks holds a field name and not a preset, because a sister may be declared further down
    /// and her field would still be null: Neutral, the first face, names Talking, the twelfth.
    /// </summary>
    private static readonly List<(FacialExpressionPresetSo Preset, Expression Drawing, string? Speaks)> Made = [];

    /// <summary>What a face shows when nothing else is asked of it. It lies where no offset leads.</summary>
    public static readonly FacialExpressionPresetSo Neutral = Make(new(new Eyes(), 0, 0, Mouth.Line(0.24f, 0.13f)), speaks: nameof(Talking));
    public static readonly FacialExpressionPresetSo Happy = Make(new(new Eyes(Cheek: 0.18f), 0.5f, 0, Mouth.Open(0.32f, 0.03f, 0.3f)));
    public static readonly FacialExpressionPresetSo Laughing =
        Make(new(new Eyes(EyeForm.Glad), 0.6f, 0, Mouth.Open(0.37f, 0.02f, 0.4f, tongue: 0.2f)) { IsBlushing = true });
    public static readonly FacialExpressionPresetSo Surprised = Make(new(new Eyes(Wide: 1.12f, Pupil: 0.85f), 1.3f, 0, Mouth.Round(0.13f, 0.17f)));

    public static readonly FacialExpressionPresetSo Scared =
        Make(new(new Eyes(Wide: 1.15f, Pupil: 0.55f), 0.9f, -20, Mouth.Gritted(0.3f, 0.1f, -0.05f)));
    public static readonly FacialExpressionPresetSo Angry =
        Make(new(new Eyes(Wide: 0.78f, Slant: 0.55f, Pupil: 0.9f), -0.9f, 22, Mouth.Gritted(0.26f, 0.09f, -0.06f)));
    public static readonly FacialExpressionPresetSo Sad =
        Make(new(new Eyes(Wide: 0.85f, Slant: -0.45f, LookY: -0.7f), 0.3f, -20, Mouth.Line(0.2f, -0.15f)), speaks: nameof(Crying));
    public static readonly FacialExpressionPresetSo Sleepy =
        Make(new(new Eyes(Wide: 0.56f, Slant: -0.3f, LookY: -0.8f), 1, -16, Mouth.Line(0.15f, 0.08f)), speaks: nameof(Yawning));

    public static readonly FacialExpressionPresetSo Asleep = Make(new(new Eyes(EyeForm.Shut), 0, -5, Mouth.Round(0.08f, 0.08f, tongue: 0)));
    public static readonly FacialExpressionPresetSo Eating =
        Make(new(new Eyes(Cheek: 0.25f), 0.3f, 0, Mouth.Chewing(0.03f)) { HasFullCheeks = true }, speaks: nameof(Biting));
    public static readonly FacialExpressionPresetSo Biting =
        Make(new(new Eyes(LookY: -0.8f), 0.7f, 0, Mouth.Open(0.3f, -0.06f, 0.36f, tongue: 0.17f)));
    public static readonly FacialExpressionPresetSo Talking = Make(new(new Eyes(), 0.3f, 0, Mouth.Open(0.22f, 0, 0.2f, tongue: 0.08f)));

    public static readonly FacialExpressionPresetSo Dizzy =
        Make(new(new Eyes(EyeForm.Spiral), 0.6f, -12, Mouth.Wavy(0.27f)), speaks: nameof(Yawning));
    public static readonly FacialExpressionPresetSo Amazed =
        Make(new(new Eyes(EyeForm.Star), 1.4f, 0, Mouth.Open(0.29f, -0.03f, 0.34f, teeth: 0.07f, tongue: 0.17f)) { IsBlushing = true });
    public static readonly FacialExpressionPresetSo Heroic =
        Make(new(new Eyes(Wide: 0.84f, Slant: 0.35f), -0.25f, 13, Mouth.Line(0.29f, 0.14f, lean: 0.05f)), speaks: nameof(Shouting));
    public static readonly FacialExpressionPresetSo Landing = Make(new(new Eyes(EyeForm.Squeezed), -0.3f, 10, Mouth.Gritted(0.27f, 0.09f, 0.02f)));

    /// <summary>
    /// Other changes just the figure's right eye, which the picture has on its left. In a blink the
    /// open eye becomes Shut, while this arch stays.
    /// </summary>
    public static readonly FacialExpressionPresetSo Winking =
        Make(new(new Eyes(Cheek: 0.12f) { Other = EyeForm.Glad }, 0.6f, 0, Mouth.Open(0.29f, 0.04f, 0.24f)));
    public static readonly FacialExpressionPresetSo Cheeky = Make(new(new Eyes(Cheek: 0.2f, LookX: 0.9f), 0.7f, 4, Mouth.Cheeky));
    /// <summary>
    /// Several faces may share a sister, as Giggling names Laughing too. No sister names another
    /// one, so a single step leads to a face that can speak as it is.
    /// </summary>
    public static readonly FacialExpressionPresetSo Proud =
        Make(new(new Eyes(EyeForm.Shut), 0.9f, 0, Mouth.Line(0.28f, 0.2f)), speaks: nameof(Laughing));
    public static readonly FacialExpressionPresetSo Worried =
        Make(new(new Eyes(Wide: 1.03f, Pupil: 0.8f, LookX: -0.6f), 0.7f, -20, Mouth.Wavy(0.21f)), speaks: nameof(Surprised));

    public static readonly FacialExpressionPresetSo Cross =
        Make(new(new Eyes(Wide: 0.66f, Slant: 0.4f, LookX: 0.8f), -0.9f, 18, Mouth.Line(0.19f, -0.12f, lean: 0.03f)), speaks: nameof(Shouting));
    /// <summary>
    /// Upper -0.17 and lower 0.16 put the corners at -0.005 and the middles of the lips at 0.165
    /// and -0.165, so the upper lip arches. Teeth of 0 leave out the fang as well.
    /// </summary>
    public static readonly FacialExpressionPresetSo Crying =
        Make(new(new Eyes(EyeForm.Shut), 0.5f, -22, Mouth.Open(0.28f, -0.17f, 0.16f, teeth: 0, tongue: 0.12f)) { HasTear = true });
    public static readonly FacialExpressionPresetSo Singing = Make(new(new Eyes(EyeForm.Glad), 1, -6, Mouth.Round(0.18f, 0.23f, tongue: 0.13f)));
    public static readonly FacialExpressionPresetSo Whistling =
        Make(new(new Eyes(LookX: 0.5f, LookY: 0.8f), 0.9f, 0, Mouth.Round(0.06f, 0.07f, tongue: 0)));

    public static readonly FacialExpressionPresetSo Drinking =
        Make(new(new Eyes(EyeForm.Shut), 0.7f, 0, Mouth.Round(0.1f, 0.07f, tongue: 0)) { HasFullCheeks = true });
    public static readonly FacialExpressionPresetSo Yawning =
        Make(new(new Eyes(EyeForm.Squeezed), 0.6f, -12, Mouth.Round(0.2f, 0.27f, tongue: 0.15f)));
    public static readonly FacialExpressionPresetSo Giggling =
        Make(new(new Eyes(EyeForm.Glad), 0.4f, 0, Mouth.Line(0.25f, 0.2f)) { IsBlushing = true }, speaks: nameof(Laughing));
    public static readonly FacialExpressionPresetSo Scheming =
        Make(new(new Eyes(Wide: 0.62f, Slant: 0.45f, LookX: -0.8f, Cheek: 0.15f), -0.3f, 20,
            Mouth.Open(0.33f, 0.08f, 0.2f, teeth: 0.16f, tongue: 0)));

    public static readonly FacialExpressionPresetSo Shy =
        Make(new(new Eyes(Wide: 0.9f, LookX: -0.5f, LookY: -0.9f), 0.5f, -14, Mouth.Line(0.13f, 0.09f)) { IsBlushing = true },
            speaks: nameof(Talking));
    public static readonly FacialExpressionPresetSo Curious =
        Make(new(new Eyes(Wide: 1.06f, LookX: 0.5f, LookY: 0.7f), 1, 0, Mouth.Line(0.13f, 0.04f, lean: 0.03f)), speaks: nameof(Talking));
    public static readonly FacialExpressionPresetSo Shouting =
        Make(new(new Eyes(Wide: 0.82f, Slant: 0.35f), -0.2f, 16, Mouth.Open(0.32f, -0.1f, 0.4f, teeth: 0.1f, tongue: 0.2f)));
    public static readonly FacialExpressionPresetSo Disgusted =
        Make(new(new Eyes(Wide: 0.6f, Cheek: 0.3f), -0.4f, 8, Mouth.Wavy(0.24f)), speaks: nameof(Yawning));

    /// <summary>
    /// A copy taken at this point: a face declared below would not be in it, and OpenSisters could
    /// not find it as a sister.
    /// </summary>
    public static IReadOnlyList<FacialExpressionPresetSo> All { get; } = [.. Made.Select(face => face.Preset)];

    /// <summary>By their places: faces with a shut mouth, and who shows the same mood with an open one.</summary>
    private static readonly Dictionary<Vector2, FacialExpressionPresetSo> OpenSisters = Made.Where(face => face.Speaks != null)
        .ToDictionary(face => face.Preset.OffsetLocation, face => All.First(sister => sister.Name == AssetName(face.Speaks!)));

    /// <summary>The face in this cell of the atlas, counted from the bottom left.</summary>
    public static Expression DrawingAt(int column, int row) => Made[(row + Rows - 1) % Rows * Columns + column].Drawing;

    /// <summary>None for a face that can speak as it is.</summary>
    public static FacialExpressionPresetSo? OpenSisterOf(Vector2 offset) => OpenSisters.GetValueOrDefault(offset);

    /// <param name="speaks">The face that takes its place while somebody speaks.</param>
    private static FacialExpressionPresetSo Make(Expression drawing, string? speaks = null, [CallerMemberName] string name = "")
    {
        // The count is read before Add, so it is this face's own number, from 0. The name is that
        // of the field being initialised, so renaming a field renames its preset.
        var preset = new FacialExpressionPresetSo { Name = AssetName(name), offsetLocation = OffsetOf(Made.Count) };
        Made.Add((preset, drawing, speaks));
        return preset;
    }

    /// <summary>
    /// Make and OpenSisters both build names here, which is why a nameof finds the preset named
    /// after that field. Without a match First would throw and the class could not be initialised.
    /// </summary>
    private static string AssetName(string face) => $"{face}_facialExpressionPreset";

    /// <summary>Counts the rows upwards from the second one: the lowest is the last.</summary>
    private static Vector2 OffsetOf(int number)
    {
        int row = number / Columns;
        // Offset 0 is the second row from the bottom, as FaceAtlas.PictureAt adds one row. Number
        // 5 gives (0.25, 0.125); number 28 is in row 7, which becomes -1 and gives (0, -0.125).
        // DrawingAt goes the other way: atlas row 0 leads to 7 * 4 = 28, row 1 to 0. Quarters and
        // eighths are exact as floats, so OpenSisterOf can find an offset by equality.
        return new Vector2((float)(number % Columns) / Columns, (float)(row == Rows - 1 ? -1 : row) / Rows);
    }
}
