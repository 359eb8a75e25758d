using System.Numerics;
using R3;

namespace Bravonauts.Effects;

/// <summary>
/// Whatever is switched on in full view grows, and whatever is switched off or taken away shrinks: nothing large is there, or gone, from one
/// picture to the next. Only how it is drawn changes; for fingers and for the game it is there, or gone, at once.
/// </summary>
public sealed class SoftComings : Component
{
    /// <summary>The picture as it opens is there as a whole.</summary>
    private const float SecondsUntilOpen = 0.5f;
    private const float SecondsToGrow = 0.3f;
    private const float Smallest = 0.05f;

    /// <summary>Half its height, in parts of that of half the picture. What is smaller may blink.</summary>
    private const float Noticeable = 0.04f;

    /// <summary>Of a picture's alpha.</summary>
    private const float Solid = 0.5f;

    /// <summary>If a greater share of all that is seen comes and goes in one frame, or the camera goes so far, it is another view.</summary>
    private const float AnotherView = 0.4f;

    /// <summary>Of those that come, and of those that go.</summary>
    private const int FewestForView = 6;
    private const float Cut = 3;
    private const int MostImages = 100;

    private readonly List<Renderer> come = [];
    private readonly List<Sight> gone = [];
    private readonly List<Growth> growths = [];
    private Vector3 eye;
    private float opensAt;

    [Inject("main", Optional = true)]
    private readonly Camera? camera;

    protected override void OnStart()
    {
        if (camera == null)
        {
            return;
        }

        opensAt = Time.Now + SecondsUntilOpen;
        Visibility visibility = Stage.Get<Visibility>();
        visibility.Came += NoteComing;
        visibility.Leaves += NoteLeaving;
        Own(Disposable.Create(() =>
        {
            visibility.Came -= NoteComing;
            visibility.Leaves -= NoteLeaving;
        }));
        Own(Stage.On(FramePhase.Visibility, Look));
    }

    private void NoteComing(Renderer renderer)
    {
        if (Time.Now > opensAt && !AfterImage.Is(renderer))
        {
            come.Add(renderer);
        }
    }

    private void NoteLeaving(Renderer renderer)
    {
        growths.Find(growth => growth.Includes(renderer))?.Finish();
        if (renderer.IsSeen && Time.Now > opensAt && gone.Count < MostImages && !AfterImage.Is(renderer) && See(renderer) is { } sight
            && AfterImage.Of(renderer) is { } image)
        {
            // Only the next picture shows whether something has taken its place.
            image.SetActive(false);
            gone.Add(sight with { Image = image });
        }
    }

    private void Look()
    {
        bool isAnotherView = Vector3.Distance(eye, camera!.Transform.Position) > Cut;
        eye = camera.Transform.Position;
        if (come.Count + gone.Count > 0)
        {
            List<Sight> seen = [.. come.Distinct().Where(static it => it is { IsDestroyed: false, IsOn: true }).Select(See).OfType<Sight>()];
            come.Clear();

            // One may have taken the other's place. What was destroyed for it goes only at the end of the frame.
            seen.RemoveAll(now => gone.Find(now.IsLike) is { } past && Drop(past));
            gone.FindAll(past => growths.Exists(growth => growth.Replaces(past))).ForEach(past => Drop(past));
            if (isAnotherView || ChangesView(seen.Count, gone.Count))
            {
                seen.Clear();
                gone.ToList().ForEach(past => Drop(past));
            }

            foreach (List<Sight> thing in Things(seen))
            {
                growths.Add(new Growth(thing));
            }

            foreach (List<Sight> thing in Things(gone))
            {
                AfterImage.ShrinkAway([.. thing.Select(static part => part.Image!)]);
            }

            gone.Clear();
        }

        growths.RemoveAll(static growth => growth.IsOver());
    }

    /// <summary>A house that falls to pieces is gone, but nothing has come for it.</summary>
    private bool ChangesView(int come, int gone)
    {
        if (Math.Min(come, gone) < FewestForView)
        {
            return false;
        }

        int all = 0;
        foreach (Renderer renderer in Stage.Get<Visibility>().RendererSpan)
        {
            all += renderer.IsSeen && See(renderer) != null ? 1 : 0;
        }

        return come + gone > all * AnotherView;
    }

    private bool Drop(Sight past)
    {
        past.Image!.Destroy();
        return gone.Remove(past);
    }

    /// <summary>None if it is too small, out of the picture, or mere light.</summary>
    private Sight? See(Renderer renderer)
    {
        if (renderer is not (MeshRenderer { mesh: not null } or SkinnedMeshRenderer or SpriteRenderer { sprite: not null, color.A: > Solid })
            || renderer.SharedMaterial?.Shader is Shaders.Unlit or Shaders.UnlitTransparent or Shaders.Darkness
            || !Layers.Contains(camera!.layerMask, renderer.SceneObject.Layer))
        {
            return null;
        }

        Bounds room = renderer.Bounds;
        Vector3 place = camera.WorldToViewport(room.Center);
        if (place.Z < camera.near || place.X is < 0 or > 1 || place.Y is < 0 or > 1)
        {
            return null;
        }

        Vector3 half = room.Extents;

        // Of a flat thing, or a pole, hardly more is seen.
        float middle = MathF.Max(MathF.Min(half.X, half.Y), MathF.Min(MathF.Max(half.X, half.Y), half.Z));
        float size = middle / camera.HalfSizeAt(place.Z).Y;
        return size > Noticeable ? new Sight(renderer, room, place.XY(), size) : null;
    }

    /// <summary>What touches each other is one thing.</summary>
    private static List<List<Sight>> Things(List<Sight> parts)
    {
        List<List<Sight>> things = [];
        foreach (Sight part in parts)
        {
            List<List<Sight>> touching = things.FindAll(thing => thing.Exists(other => other.Room.Intersects(part.Room)));
            things.RemoveAll(touching.Contains);
            things.Add([part, .. touching.SelectMany(static thing => thing)]);
        }

        return things;
    }

    private sealed record Sight(Renderer Renderer, Bounds Room, Vector2 Place, float Size)
    {
        public SceneObject? Image { get; init; }

        public bool IsLike(Sight other) => Vector2.Distance(Place, other.Place) < Size * 0.4f && Size / other.Size is > 0.6f and < 1.7f;
    }

    private sealed class Growth
    {
        private readonly List<Sight> thing;
        private readonly Renderer[] parts;
        private readonly Vector3 foot;
        private float age = -Clock.FrameSeconds;

        public Growth(List<Sight> thing)
        {
            this.thing = thing;
            parts = [.. thing.Select(static part => part.Renderer)];
            Bounds room = thing.Select(static part => part.Room).Aggregate(static (all, part) => all.Including(part));
            foot = parts[0].Transform.ToLocalPoint(room.Center with { Y = room.Min.Y });
        }

        public bool Includes(Renderer part) => parts.Contains(part);

        /// <summary>It has its full size from the next picture on.</summary>
        public void Finish() => age = SecondsToGrow;

        /// <summary>Whether it came for this one. Then it is there at once.</summary>
        public bool Replaces(Sight past)
        {
            bool isLike = age < Clock.FrameSeconds / 2 && thing.Exists(past.IsLike);
            if (isLike)
            {
                Finish();
            }

            return isLike;
        }

        /// <summary>Grows a little more.</summary>
        public bool IsOver()
        {
            age += Time.Delta;
            bool isOver = age >= SecondsToGrow || parts[0].IsDestroyed;
            float size = isOver ? 1 : MathF.Max(Smallest, Ease.OutBack.At(age / SecondsToGrow));
            Vector3 from = isOver ? default : parts[0].Transform.ToWorldPoint(foot);
            foreach (Renderer part in parts)
            {
                part.ShowAt(size, from);
            }

            return isOver;
        }
    }
}
