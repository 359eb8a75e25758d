/*
 * Holds sounds against the names in a scene's fields and against what a finger touches. The first
 * test collects names with NamesIn, which goes down into lists and authored parts, looks them up
 * in the loaded banks, and compares the words of field and sound. The other two press on things
 * and places and listen through IsHeard, with a second try before something counts as silent.
 */
using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using Bravonauts.Content;
using Bravonauts.Menus;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Nothing in a play-set happens in silence because somebody misspelt a name.</summary>
public sealed partial class HearingTests : GameTest
{
    /// <summary>
    /// A text counts as a sound if its field's name contains one of these, in upper or lower case.
    /// A new field with such a word in its name has to hold a known sound.
    /// </summary>
    private static readonly string[] WordsForSounds = ["sound", "music", "sfx", "audio", "event"];

    /// <summary>
    /// IsOpposite tries each pair both ways, so it is listed once. A word may stand in several
    /// pairs, as right does.
    /// </summary>
    private static readonly (string, string)[] Opposites =
        [("open", "close"), ("on", "off"), ("start", "stop"), ("entry", "exit"), ("enter", "exit"), ("left", "right"), ("appear", "vanish"),
            ("show", "hide"), ("win", "lose"), ("right", "wrong"), ("lower", "raise"), ("mute", "resume"), ("up", "down"), ("full", "empty")];

    public HearingTests() => EveryPlace.Register(Stage);

    [Theory]
    [MemberData(nameof(EveryPlace.Names), MemberType = typeof(EveryPlace))]
    public void Every_name_of_a_sound_in_a_scene_has_a_sound(string sceneName)
    {
        Scene scene = Stage.Scenes.Open(sceneName);
        HashSet<string> known = [.. AllPlaces.SoundLists.Skip(1).Select(SoundBank.Load).Append(GameSounds.Register(Stage))
            .SelectMany(bank => bank.groups.Keys.Concat(bank.events.Keys).Concat(bank.playlists.Keys))];
        (string Place, string Sound)[] names =
        [
            .. scene.FindAll<Component>(includeInactive: true)
                .SelectMany(component => NamesIn(component, $"{component.SceneObject.Path}: {component.GetType().Name}", depth: 3)),
        ];
        // Without this, a search that finds no names at all would let the checks below pass.
        Assert.Contains(names, name => name.Sound == "sfx_tap");
        Assert.Equal([], names.Where(name => !known.Contains(name.Sound)));

        // What opens doesn't sound as if it closed.
        Assert.Equal([], names.Where(static name => IsOpposite(WordsOf(name.Place[name.Place.LastIndexOf('.')..]), WordsOf(name.Sound))));
    }

    [Theory]
    [MemberData(nameof(EveryPlace.Names), MemberType = typeof(EveryPlace))]
    public void Whatever_can_be_touched_is_heard_at_once(string sceneName)
    {
        Scene scene = Stage.Scenes.Open(sceneName);
        Stage.Run(2);
        // The array makes the first touches happen here, before the pause. A lazy query would run
        // them only at the assertion.
        TouchInputComponent[] silent = [.. scene.FindAll<TouchInputComponent>().Where(touch => touch.IsOn && !IsAnswered(touch))];

        // The same sound twice in one frame is one sound.
        Stage.Run(0.1f);
        Assert.Equal([], silent.Where(touch => !IsAnswered(touch)).Select(touch => touch.SceneObject.Path));

        bool IsAnswered(TouchInputComponent touch)
        {
            // A frame passes before each touch, so that two toys with the same sound aren't
            // touched in one frame.
            Stage.Step();
            return IsHeard(() => touch.SceneObject.Send(PointerEvent.Down, new PointerData()));
        }
    }

    [Theory]
    [MemberData(nameof(EveryPlace.Names), MemberType = typeof(EveryPlace))]
    public void Wherever_a_finger_touches_something_is_heard_at_once(string sceneName)
    {
        const int columns = 12;
        const int rows = 7;
        Scene scene = Stage.Scenes.Open(sceneName);
        scene.FindAll<WayOut>().ForEach(door => door.Destroy());
        Stage.Run(2);
        HashSet<string> silent = [];
        for (int i = 0; i < columns * rows; i++)
        {
            // The middle of a cell in a grid of 84: i = 13 is column 1, row 1, at 1.5 / 12 = 0.125
            // and 1.5 / 7 = 0.214 of the view.
            Vector2 place = Spot.Viewport((i % columns + 0.5f) / columns, (i / columns + 0.5f) / rows).Find(Stage);
            // Asked before the touch, which may change what lies there. Empty places have to be
            // heard too, and are reported by their position.
            string touched = Stage.Get<Pointers>().Pick(place).Object?.Name ?? $"nothing at {place}";

            if (!IsHeard(() => Finger.Down(place)))
            {
                // The same sound again at once would be a stutter.
                Finger.Up().Wait(0.05f);
                if (!IsHeard(() => Finger.Down(place)))
                {
                    silent.Add(touched);
                }
            }

            Finger.Up();
        }

        Assert.Equal([], silent);
    }

    /// <summary>
    /// Counts what starts while the touch runs. The listener goes when the method returns, so a
    /// later sound doesn't count.
    /// </summary>
    private bool IsHeard(Action touch)
    {
        bool isHeard = false;
        using IDisposable listening = Stage.Get<SoundSystem>().Started.Subscribe(_ => isHeard = true);
        touch();
        return isHeard;
    }

    /// <summary>
    /// A field openSound with sfx_door_close is a fault: the field says open and not close, the
    /// sound close and not open. If either name has both words, the pair is passed over.
    /// </summary>
    private static bool IsOpposite(string[] field, string[] sound)
    {
        return Opposites.Any(pair => Says(pair.Item1, pair.Item2) || Says(pair.Item2, pair.Item1));

        bool Says(string one, string other) =>
            field.Contains(one) && !field.Contains(other) && sound.Contains(other) && !sound.Contains(one);
    }

    private static string[] WordsOf(string name) => [.. Word().Matches(name).Select(static word => word.Value.ToLowerInvariant())];

    [GeneratedRegex("[A-Z]?[a-z]+")]
    private static partial Regex Word();

    /// <summary>What stands in fields that are named after sounds, also in lists and in authored parts.</summary>
    private static IEnumerable<(string Place, string Sound)> NamesIn(object holder, string place, int depth) => holder.GetType()
        .GetFields(BindingFlags.Public | BindingFlags.Instance)
        .SelectMany(field => field.GetValue(holder) switch
        {
            string text => SoundsIn(field, place, [text]),
            IEnumerable<string> texts => SoundsIn(field, place, texts),
            ICollection list when depth > 0 =>
                list.Cast<object?>().Where(IsAuthored).SelectMany(part => NamesIn(part!, $"{place}.{field.Name}", depth - 1)),
            { } part when depth > 0 && IsAuthored(part) => NamesIn(part, $"{place}.{field.Name}", depth - 1),
            _ => Enumerable.Empty<(string, string)>(),
        });

    private static IEnumerable<(string Place, string Sound)> SoundsIn(FieldInfo field, string place, IEnumerable<string> texts) =>
        WordsForSounds.Any(word => field.Name.Contains(word, StringComparison.OrdinalIgnoreCase))
            ? texts.Where(static text => text is not ("" or SoundMapSo.Unassigned or SoundIdMapping.None))
            .Select(text => ($"{place}.{field.Name}", text))
            : [];

    /// <summary>
    /// Null isn't authored, so NamesIn gets no null from a list. Starting with depth 3, it goes
    /// down three levels of parts below a component.
    /// </summary>
    private static bool IsAuthored(object? part) => part is DataAsset || part?.GetType().GetCustomAttribute<AuthoredAttribute>() != null;
}
