using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Commanded;
using Bravonauts.Content.Animation;
using R3;

namespace Rehearsals;

/// <summary>
/// Looks on and notes what a child sees and hears: who makes which move and where, what sounds, what comes and goes, and what moves how far.
/// </summary>
internal sealed class StoryEye : IDisposable
{
    private const int FramesBetweenLooks = 6;
    private const float LeastTurn = 6;
    private const float LeastWay = 0.08f;
    private const float LeastGrowth = 0.05f;

    private static readonly char[] Numbers = [.. "0123456789 _"];

    /// <summary>What somebody does for no reason tells no story.</summary>
    private static readonly string[] Listless = ["Idle", "Walk", "Blink", .. Fidgets.Habits.Select(static habit => habit.Clip.Name)];

    private readonly Stage stage;
    private readonly Scene scene;
    private readonly Camera? eye;
    private readonly IDisposable listening;
    private readonly Dictionary<SceneObject, Sight> sights = [];
    private readonly Dictionary<(Animator, int), AnimatorName> moves = [];
    private int frame;
    private int look;

    public StoryEye(Stage stage)
    {
        this.stage = stage;
        scene = stage.Scenes.Active;
        eye = scene.Container.Get<Camera>("main");
        listening = stage.Get<SoundSystem>().Started.Subscribe(Hear);
        Look();
    }

    public StoryNotes Notes { get; } = new();

    private float Now => (float)stage.Clock.RealNow.TotalSeconds;

    /// <summary>After each frame.</summary>
    public void Watch()
    {
        if (stage.Scenes.Active == scene && ++frame % FramesBetweenLooks == 0)
        {
            Look();
        }
    }

    /// <summary>What is only known at the end: how far everything has moved, and what doesn't fall silent.</summary>
    public void Dispose()
    {
        listening.Dispose();
        foreach (PlayingSound sound in stage.Get<SoundSystem>().Playing.Where(static sound => sound.IsLoop && sound.IsPlaying))
        {
            Notes.Note($"\"{NameOf(sound.Clip.Name)}\" goes on");
        }

        foreach (Sight sight in sights.Values.Where(static sight => sight.CanMove))
        {
            sight.TellWay(Notes);
        }
    }

    private static string NameOf(string name) => name.Replace("(Clone)", "").Replace("_Character", "").Replace(':', ' ').Replace(';', ' ').TrimEnd(Numbers);

    private static string NameOf(SceneObject thing) => thing.Transform.Parent is { } holder
        ? $"{NameOf(holder.SceneObject.Name)}/{NameOf(thing.Name)}" : NameOf(thing.Name);

    private static SceneObject OwnerOf(SceneObject thing) =>
        thing.GetInParents<MonoActor>()?.SceneObject ?? thing.GetInParents<Puppet>()?.SceneObject ?? thing.Transform.Root.SceneObject;

    private void Hear(PlayingSound sound)
    {
        string clip = $"\"{NameOf(sound.Clip.Name)}\"";
        if (sound.Origin.OrNull() is { } origin)
        {
            Note($"{NameOf(OwnerOf(origin.SceneObject).Name)} {clip}", origin.Position);
        }
        else
        {
            Notes.Note(clip, (StoryTrait.Second, Now));
        }
    }

    private void Note(string what, Vector3 place) =>
        Notes.Note(what, (StoryTrait.Second, Now), ("x", place.X), ("y", place.Y), ("z", place.Z));

    private void Look()
    {
        look++;
        foreach (Transform root in scene.Roots)
        {
            LookAt(root, holder: null, isFigure: false);
        }

        foreach ((SceneObject thing, Sight sight) in sights)
        {
            if (sight.LastLook != look && sight.IsSeen)
            {
                sight.IsSeen = false;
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
            sights[thing] = sight = new Sight(thing, holder, NameOf(thing)) { CanMove = look == 1 && !isFigure };
        }

        bool wasThere = !isNew && sight.LastLook == look - 1;
        sight.LastLook = look;
        sight.HasComeNow = !wasThere;
        bool isSeen = sight.Renderer is { Enabled: true } renderer && renderer is not ParticleSystem { Count: 0 };
        if (isSeen != sight.IsSeen)
        {
            sight.IsSeen = isSeen;
            if (look > 1 && !isFigure && !(isSeen && holder is { HasComeNow: true, HasTold: true }))
            {
                if (isSeen)
                {
                    Note($"{sight.Name} comes", part.Position);
                }
                else
                {
                    Notes.Note($"{sight.Name} goes", (StoryTrait.Second, Now));
                }

                sight.HasTold = isSeen;
            }
        }
        else
        {
            sight.HasTold = holder is { HasTold: true, HasComeNow: true };
        }

        if (sight.CanMove)
        {
            sight.Follow();
        }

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
            if (moves.TryGetValue((animator, layer), out AnimatorName before) && before.Hash == move.Hash)
            {
                continue;
            }

            moves[(animator, layer)] = move;
            string name = move.ToString();
            if (look > 1 && !Array.Exists(Listless, name.StartsWith))
            {
                Vector3 place = figure.Transform.Position;
                float face = eye == null ? 0 : Vector3.Dot((figure.Transform.Forward with { Y = 0 }).Normalized(),
                    ((eye.Transform.Position - place) with { Y = 0 }).Normalized());
                Notes.Note($"{NameOf(figure.Name)} {name}", (StoryTrait.Second, Now), ("x", place.X), ("y", place.Y), ("z", place.Z), ("face", face));
            }
        }
    }

    /// <summary>What is known of one thing.</summary>
    private sealed class Sight(SceneObject thing, Sight? holder, string name)
    {
        private readonly Vector3 place = thing.Transform.LocalPosition;
        private readonly Quaternion stand = thing.Transform.LocalRotation;
        private readonly Vector3 size = thing.Transform.LocalScale;
        private Vector3 farthest;
        private Vector3 last;
        private float turn;
        private float growth = 1;

        public Sight? Holder => holder;

        public string Name => name;

        public Renderer? Renderer { get; } = thing.Get<Renderer>();

        public bool HasPicture => Renderer != null;

        public bool IsSeen { get; set; }

        /// <summary>It was not there at the last look, and the notes tell that it, or what holds it, has come.</summary>
        public bool HasComeNow { get; set; }

        public bool HasTold { get; set; }

        public int LastLook { get; set; }

        public bool CanMove { get; init; }

        public void Follow()
        {
            Transform now = thing.Transform;
            last = now.LocalPosition - place;
            farthest = last.LengthSquared() > farthest.LengthSquared() ? last : farthest;
            if (now.LocalRotation != stand)
            {
                turn = MathF.Max(turn, Rotations.Angle(stand, now.LocalRotation));
            }

            float grown = now.LocalScale.Y / (size.Y == 0 ? 1 : size.Y);
            growth = MathF.Abs(grown - 1) > MathF.Abs(growth - 1) ? grown : growth;
        }

        public void TellWay(StoryNotes notes)
        {
            List<(string, float)> traits = [];
            if (farthest.Length() > LeastWay)
            {
                traits.AddRange([("right", farthest.X), ("up", farthest.Y), ("back", farthest.Z), ("off", last.Length())]);
            }

            if (turn > LeastTurn)
            {
                traits.Add(("turn", turn));
            }

            if (MathF.Abs(growth - 1) > LeastGrowth)
            {
                traits.Add(("size", growth));
            }

            if (traits.Count > 0)
            {
                notes.Note($"{name} moves", [.. traits]);
            }
        }
    }
}
