using Bravonauts.BrickBuilding;
using Bravonauts.Jigsaw;
using Bravonauts.Places.TrickOrTreat;
using quillory.prototyping;
using Rehearsals;

namespace Bravonauts.Places.Tests;

/// <summary>Touches every toy of a place, one after the other, and sees which of them move when they are touched.</summary>
internal sealed class ToyRound(Scene scene, Finger finger)
{
    private const float Moment = 0.3f;
    private const int Looks = 4;

    /// <summary>What is less isn't seen.</summary>
    private const float Twitch = 0.01f;

    private const float LongestStory = 20;

    /// <summary>So much of the place is seen at once, whatever stands before or behind.</summary>
    private const float WidthOfView = 8;
    private const float FarthestToy = 60;

    /// <summary>What toys have set going when all were touched for the first time, and nobody has ended.</summary>
    public HashSet<string> Unended { get; } = [];

    private Stage Stage => scene.Stage;

    /// <summary>Without figures: they may be busy.</summary>
    public SceneObject[] All => [.. scene.FindAll<Transform>().Select(static it => it.SceneObject)
        .Where(static it => IsTouchable(it) && it.Get<MonoActor>() == null && it.Get<Puppet>() == null)];

    /// <summary>Notes which parts of a toy are there, and how they stand. The answer tells whether it is so again.</summary>
    public static Func<bool> Note(SceneObject toy)
    {
        Matrix4x4[] before = Pose(toy);
        return () => Pose(toy) is var now && now.Length == before.Length && Distance(before, now) < Twitch;
    }

    /// <summary>Touches each toy that a finger gets at.</summary>
    public Dictionary<SceneObject, Answer> Play(IEnumerable<SceneObject>? only = null)
    {
        HashSet<SceneObject> toys = [.. only ?? All];
        Dictionary<SceneObject, Answer> answers = [];
        float[] places = [.. toys.Where(static toy => toy.Exists()).Select(static toy => toy.Transform.Position.X)
            .Where(static x => MathF.Abs(x) < FarthestToy).Order()];
        float seen = float.NegativeInfinity;
        foreach (float place in places)
        {
            if (place <= seen)
            {
                continue;
            }

            PutGamesAway();
            seen = place + WidthOfView;
            bool canLookOn = scene.TryLookAt(place + WidthOfView / 2);
            Stage.Run(0.1f);
            foreach (SceneObject toy in toys.ToArray())
            {
                if (TryTouch(toy, seesItsEnd: only == null, out Answer answer))
                {
                    answers[toy] = answer;
                    toys.Remove(toy);
                }
            }

            if (!canLookOn)
            {
                break;
            }
        }

        // Some toys are tidied up when nobody sees them.
        scene.TryLookAt(2 * FarthestToy);
        Stage.Run(0.1f);
        return answers;
    }

    /// <summary>A touch may have opened a game that lies over everything.</summary>
    private void PutGamesAway()
    {
        foreach (JigsawController jigsaw in scene.FindAll<JigsawController>()
            .Where(static game => game.GetPlayState() != JigsawController.PlayState.NotStarted))
        {
            jigsaw.CloseGame();
            scene.FindAll<JigsawPopup>().ForEach(static popup => popup.ClosePopup());
            Stage.Run(2);
        }

        foreach (SceneObject done in scene.FindAll<StickerController>().SelectMany(static stickers => stickers.setInactiveTriggerObjects))
        {
            if (done.ActiveInHierarchy && ScreenPlaces.TryFindTouchable(done, out Vector2 place))
            {
                finger.Tap(place).Wait(2);
            }
        }
    }

    /// <summary>False if no finger gets at it.</summary>
    private bool TryTouch(SceneObject toy, bool seesItsEnd, out Answer answer)
    {
        answer = default;
        if (!toy.Exists() || !ScreenPlaces.TryFindTouchable(toy, out _))
        {
            return false;
        }

        BeforeTouch before = new(scene);
        float usual = Movement(toy);
        if (!toy.Exists() || !ScreenPlaces.TryFindTouchable(toy, out Vector2 place))
        {
            return false;
        }

        answer = new Answer(usual, Movement(toy, place));
        if (seesItsEnd)
        {
            Unended.UnionWith(before.WhatStays(LongestStory));
        }

        return true;
    }

    /// <summary>The most that any part of it is away from where it was, turned or stretched.</summary>
    private float Movement(SceneObject toy, Vector2? tapped = null)
    {
        float most = 0;
        Matrix4x4[] before = Pose(toy);
        if (tapped is { } place)
        {
            finger.Tap(place);
        }

        for (int look = 0; look < Looks; look++)
        {
            Stage.Run(Moment / Looks);
            if (!toy.Exists() || Pose(toy) is var now && now.Length != before.Length)
            {
                return 4 * Twitch;
            }

            most = MathF.Max(most, Distance(before, now));
        }

        return most;
    }

    /// <summary>Each part in its parent: what a road carries along doesn't move by itself.</summary>
    private static Matrix4x4[] Pose(SceneObject toy) => [.. PartsOf(toy.Transform)
        .Select(static part => Matrix4x4.CreateScale(part.LocalScale) * Matrix4x4.CreateFromQuaternion(part.LocalRotation)
            * Matrix4x4.CreateTranslation(part.LocalPosition))];

    /// <summary>Toys that lie on it are on their own, and so are bricks.</summary>
    private static IEnumerable<Transform> PartsOf(Transform toy) => toy.Children
        .Where(static part => part.SceneObject.ActiveSelf && !IsTouchable(part.SceneObject) && part.SceneObject.Get<BuildYourOwnBrick>() == null)
        .SelectMany(PartsOf).Prepend(toy);

    private static bool IsTouchable(SceneObject thing) => thing.Hears(PointerEvent.Down) || thing.Hears(PointerEvent.Click);

    /// <summary>How far a toy moved by itself, and then at a touch.</summary>
    public readonly record struct Answer(float Usual, float Movement)
    {
        public bool IsStill => Movement < Twitch;

        public bool IsSeen => Movement > 3 * Usual + Twitch;
    }

    private static float Distance(Matrix4x4[] before, Matrix4x4[] now) => before.Zip(now, Distance).Max();

    private static float Distance(Matrix4x4 one, Matrix4x4 other)
    {
        Matrix4x4 change = one - other;
        return change.Translation.Length() + new Vector3(change.M11, change.M12, change.M13)
            .Length() + new Vector3(change.M21, change.M22, change.M23).Length();
    }
}
