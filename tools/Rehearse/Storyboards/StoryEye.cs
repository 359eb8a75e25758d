/*
 * Walks through the scene every few frames and writes into Notes what has changed since the last
 * walk. Look goes down the tree from the roots with one Sight for each thing, then sweeps up what
 * the walk didn't reach, then compares the states of the animators. The counter look ties these
 * steps together. The first look, made by the constructor, is the baseline and notes no comings or
 * moves. Watch has to run after each frame, and Notes is complete only after Dispose.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Commanded;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Figures;

namespace Rehearsals;

/// <summary>
/// Looks on and notes what a child sees and hears: who makes which move and where, what sounds, what comes and goes, how it looks, and what moves how far.
/// </summary>
internal sealed class StoryEye : IDisposable
{
    private const int FramesBetweenLooks = 6;

    private static readonly char[] Numbers = [.. "0123456789 _"];

    /// <summary>What somebody does for no reason tells no story.</summary>
    private static readonly string[] Listless = ["Idle", "Walk", "Blink", .. Fidgets.Habits.Select(static habit => habit.Clip.Name)];

    private readonly Stage stage;
    private readonly Scene scene;
    private readonly Camera? eye;
    private readonly StoryEar ear;
    /// <summary>
    /// Nothing is taken out, so a thing that goes and returns is still measured against how it was
    /// when first looked at.
    /// </summary>
    private readonly Dictionary<SceneObject, Sight> sights = [];
    private readonly Dictionary<(Animator, int), AnimatorName> moves = [];
    private int frame;
    private int look;

    public StoryEye(Stage stage)
    {
        this.stage = stage;
        scene = stage.Scenes.Active;
        eye = scene.Container.Get<Camera>("main");
        ear = new StoryEar(stage, Notes);
        Look();
    }

    public StoryNotes Notes { get; } = new();

    private float Now => (float)stage.Clock.RealNow.TotalSeconds;

    /// <summary>After each frame.</summary>
    public void Watch()
    {
        // Frames count only while the scene in which the story began is active; after that nothing
        // more is looked at.
        if (stage.Scenes.Active == scene && ++frame % FramesBetweenLooks == 0)
        {
            Look();
            ear.Listen();
        }
    }

    /// <summary>What is only known at the end: how far everything has moved, what doesn't fall silent, and where a door has led.</summary>
    public void Dispose()
    {
        ear.Dispose();
        if (stage.Scenes.Active != scene)
        {
            Notes.Note($"Ends in {stage.Scenes.Active.Name}");
        }

        // What can't move was never followed, so it has no measures to tell.
        foreach (Sight sight in sights.Values.Where(static sight => sight.CanMove))
        {
            sight.Tell(Now, Notes);
        }
    }

    /// <summary>
    /// The clone mark goes before the digits, which are trimmed only at the very end:
    /// "Ball_03(Clone)" becomes "Ball_03", then "Ball", so that copies share one note.
    /// </summary>
    public static string NameOf(string name) => name.Replace("(Clone)", "").Replace("_Character", "").Replace(':', ' ').Replace(';', ' ').TrimEnd(Numbers);

    public static SceneObject OwnerOf(SceneObject thing) =>
        thing.GetInParents<MonoActor>()?.SceneObject ?? thing.GetInParents<Puppet>()?.SceneObject ?? thing.Transform.Root.SceneObject;

    /// <summary>
    /// Compares beginnings, so "WalkSlowly" counts as "Walk".
    /// </summary>
    public static bool IsListless(AnimatorName move) => Array.Exists(Listless, move.ToString().StartsWith);

    private static string NameOf(SceneObject thing) => thing.Transform.Parent is { } holder
        ? $"{NameOf(holder.SceneObject.Name)}/{NameOf(thing.Name)}" : NameOf(thing.Name);

    /// <summary>It goes wherever somebody goes.</summary>
    private static bool IsShadow(SceneObject thing) => thing.Get<SpriteRenderer>() is { sprite: { } spot } && spot == Shadow.Template.sprite;

    private void Look()
    {
        look++;
        foreach (Transform root in scene.Roots)
        {
            LookAt(root, holder: null, isFigure: false);
        }

        // LastLook stays behind for whatever is gone, inactive or below something inactive. If its
        // holder has a picture and is out of sight too, no separate note is made.
        foreach ((SceneObject thing, Sight sight) in sights)
        {
            if (sight.LastLook != look && sight.IsSeen)
            {
                sight.Go(Now);
                if (sight.Holder is not { IsSeen: false, HasPicture: true })
                {
                    Notes.Note($"{sight.Name} goes", (StoryTrait.Second, Now));
                }
            }
        }

        foreach (Animator animator in scene.FindAll<Animator>())
        {
            LookAt(animator);
        }
    }

    private void LookAt(Transform part, Sight? holder, bool isFigure)
    {
        SceneObject thing = part.SceneObject;
        if (!thing.ActiveSelf)
        {
            return;
        }

        bool isNew = !sights.TryGetValue(thing, out Sight? sight);
        if (sight == null)
        {
            sights[thing] = sight = new Sight(thing, holder, NameOf(thing), eye, isNew: look > 1)
            {
                CanMove = !IsShadow(thing) && (!isFigure || Sight.IsSpareLimb(thing)),
            };
        }

        bool wasThere = !isNew && sight.LastLook == look - 1;
        sight.LastLook = look;
        sight.HasComeNow = !wasThere;
        bool isSeen = sight.Shows;
        if (isSeen != sight.IsSeen)
        {
            // What comes together with a holder whose coming was just noted stays silent: a cart
            // appears and is noted, then its wheel finds HasComeNow and HasTold set on the cart
            // and adds no line.
            bool isTold = look > 1 && !(isSeen && holder is { HasComeNow: true, HasTold: true });
            if (isSeen)
            {
                sight.Come(Now, isTold ? Notes : null);
            }
            else
            {
                sight.Go(Now);
                if (isTold)
                {
                    Notes.Note($"{sight.Name} goes", (StoryTrait.Second, Now));
                }
            }

            sight.HasTold = isTold ? isSeen : sight.HasTold;
        }
        else
        {
            // Something that didn't change, such as an empty node between two pictures, passes on
            // that its holder's coming was told, so that what hangs below it stays silent too.
            sight.HasTold = holder is { HasTold: true, HasComeNow: true };
        }

        if (sight.CanMove)
        {
            sight.Follow(Now, Notes);
        }

        sight.Face?.Look(Now, Notes);
        // Set only after the sight was made, so that the figure itself is still followed and just
        // the parts below it are not.
        isFigure |= thing.Get<Animator>() != null;
        foreach (Transform child in part.Children)
        {
            LookAt(child, sight, isFigure);
        }
    }

    private void LookAt(Animator animator)
    {
        SceneObject figure = OwnerOf(animator.SceneObject);
        for (int layer = 0; layer < animator.LayerCount; layer++)
        {
            AnimatorName move = animator.CurrentState(layer).Name;
            bool isFirst = !moves.TryGetValue((animator, layer), out AnimatorName before);
            // Only a change of state is noted; a move that begins and ends between two looks is
            // missed.
            if (!isFirst && before.Hash == move.Hash)
            {
                continue;
            }

            // Kept even if no note follows: after "Cheer", "Idle", "Cheer" the second cheer
            // differs from the stored "Idle" and is counted again.
            moves[(animator, layer)] = move;
            string name = move.ToString();

            // Hands and head of somebody who has just come are at rest.
            if (look > 1 && !(isFirst && layer > 0) && !IsListless(move))
            {
                Vector3 place = figure.Transform.Position;
                // Height is left out of both directions: 1 faces the camera, -1 has its back to
                // it, and 0 is sideways or means that there is no camera.
                float face = eye == null ? 0 : Vector3.Dot((figure.Transform.Forward with { Y = 0 }).Normalized(),
                    ((eye.Transform.Position - place) with { Y = 0 }).Normalized());
                Notes.Note($"{NameOf(figure.Name)} {name}", (StoryTrait.Second, Now), ("x", place.X), ("y", place.Y), ("z", place.Z), ("face", face));
            }
        }
    }
}
