using System.Numerics;
using System.Runtime.CompilerServices;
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

    /// <summary>As <see cref="SeenPart.Size"/>.</summary>
    private const float Tiny = 0.01f;

    /// <summary>Of a picture's alpha.</summary>
    private const float Solid = 0.5f;

    /// <summary>If a greater share of all that is seen comes and goes in one frame, or the camera goes so far, it is another view.</summary>
    private const float AnotherView = 0.8f;

    /// <summary>Of those that come, and of those that go.</summary>
    private const int FewestForView = 6;
    private const float Cut = 3;
    private const int MostImages = 100;
    private const float SecondsOfBlink = 0.25f;
    private const float WayOfBlink = 0.5f;

    private readonly List<Renderer> come = [];
    private readonly List<SeenPart> gone = [];
    private readonly ConditionalWeakTable<Renderer, Switching> switches = [];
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
        Own(Stage.On(FramePhase.Settled, Look));
    }

    private void NoteComing(Renderer renderer)
    {
        if (Time.Now > opensAt && !AfterImage.Is(renderer))
        {
            NoteSwitching(renderer);
            come.Add(renderer);
        }
    }

    private void NoteLeaving(Renderer renderer)
    {
        if (Time.Now <= opensAt || AfterImage.Is(renderer))
        {
            return;
        }

        NoteSwitching(renderer);
        if (!renderer.IsSeen || gone.Count >= MostImages || See(renderer) is not { } sight)
        {
            return;
        }

        SceneObject? image = Shines(renderer) || Blinks(renderer) ? null : AfterImage.Of(renderer);
        if (image != null)
        {
            // Only the end of the frame shows whether something has taken its place.
            image.SetActive(false);
            switches.GetOrCreateValue(renderer).Image = image;
        }

        gone.Add(sight with { Image = image });
    }

    /// <summary>
    /// Whether it is switched to and fro in the same place, as a lamp is that flickers. Such a thing is there, or gone, at once, and so is
    /// what takes its place.
    /// </summary>
    private bool Blinks(Renderer renderer) => switches.GetOrCreateValue(renderer).InARow > 1;

    /// <summary>A lamp is lit, or out, at once. It still counts for the dark one whose place it takes, or leaves to it.</summary>
    private static bool Shines(Renderer renderer) => renderer.SharedMaterial?.Shader is Shaders.Unlit;

    /// <summary>What is just back for once takes over from its image.</summary>
    private void NoteSwitching(Renderer renderer)
    {
        Switching last = switches.GetOrCreateValue(renderer);
        Vector3 place = renderer.Transform.Position;
        bool isInPlace = Vector3.Distance(place, last.Place) < WayOfBlink;

        // What comes and goes within a frame, nobody sees.
        if (isInPlace && last.At == Time.Now)
        {
            return;
        }

        bool isQuick = isInPlace && Time.Now - last.At < SecondsOfBlink;
        last.InARow = isQuick ? last.InARow + 1 : 0;
        last.SizeOfImage = 0;
        if (isQuick && last.Image is { IsDestroyed: false } image)
        {
            last.SizeOfImage = image.Transform.Parent?.LocalScale.X ?? 1;
            image.Destroy();
        }

        (last.At, last.Place, last.Image) = (Time.Now, place, null);
    }

    private void Look()
    {
        bool isAnotherView = Vector3.Distance(eye, camera!.Transform.Position) > Cut;
        eye = camera.Transform.Position;
        if (come.Count + gone.Count > 0)
        {
            List<SeenPart> seen = [.. come.Distinct().Where(static it => it is { IsDestroyed: false, IsOn: true }).Select(See).OfType<SeenPart>()];
            gone.RemoveAll(static past => past.Image is { IsDestroyed: true });

            // One may have taken the other's place. Only the rest can make another view: a new house stands where the crew has just built it.
            List<List<SeenPart>> beginning = Things(seen.FindAll(static now => !Shines(now.Renderer)))
                .FindAll(thing => ShareTakenOver(thing) < 1 && !thing.TrueForAll(now => Blinks(now.Renderer)));
            List<List<SeenPart>> ending = Things(gone.FindAll(static past => past.Image != null))
                .FindAll(thing => !thing.Exists(past => seen.Exists(now => now.Replaces(past))));
            isAnotherView |= ChangesView(beginning.Sum(static thing => thing.Count), ending.Sum(static thing => thing.Count));
            if (isAnotherView)
            {
                beginning.Clear();
                ending.Clear();
            }

            ending.RemoveAll(static thing => !IsNoticeable(thing));
            foreach (SeenPart past in gone.Except(ending.SelectMany(static thing => thing)))
            {
                past.Image?.Destroy();
            }

            ending.ForEach(static thing => AfterImage.ShrinkAway([.. thing.Select(static part => part.Image!)]));
            beginning.FindAll(IsNoticeable).ForEach(ShowGrowing);
            come.Clear();
            gone.Clear();
        }
    }

    private void ShowGrowing(List<SeenPart> thing)
    {
        Bounds room = thing.Select(static part => part.Room).Aggregate(static (all, part) => all.Including(part));
        Transform first = thing[0].Renderer.Transform;
        float share = MathF.Max(ShareTakenOver(thing), thing.Max(part => switches.GetOrCreateValue(part.Renderer).SizeOfImage));
        first.ShowGrowing([.. thing.Select(static part => part.Renderer)], first.ToLocalPoint(room.Center with { Y = room.Min.Y }), share);
    }

    /// <summary>What was seen of the one whose place it has taken.</summary>
    private float ShareTakenOver(List<SeenPart> thing) =>
        gone.Where(past => thing.Exists(now => now.Replaces(past))).Select(static past => past.Share).DefaultIfEmpty().Max();

    private static bool IsNoticeable(List<SeenPart> thing) => thing.Exists(static part => part.IsNoticeable);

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
            all += renderer.IsSeen && !Shines(renderer) && See(renderer) != null ? 1 : 0;
        }

        return come + gone > all * AnotherView;
    }

    /// <summary>None if it is too small, out of the picture, or mere light. What hangs on the camera comes and goes in ways of its own.</summary>
    private SeenPart? See(Renderer renderer)
    {
        if (renderer is not (MeshRenderer { mesh: not null } or SkinnedMeshRenderer or SpriteRenderer { sprite: not null, color.A: > Solid })
            || renderer.SharedMaterial?.Shader is Shaders.UnlitTransparent or Shaders.Darkness
            || !Layers.Contains(camera!.layerMask, renderer.SceneObject.Layer) || renderer.Transform.IsBelow(camera.Transform))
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
        return size > Tiny ? new SeenPart(renderer, room, place.XY(), size) : null;
    }

    /// <summary>What touches each other is one thing, but for what moves by itself: the bricks of a house that falls.</summary>
    private static List<List<SeenPart>> Things(List<SeenPart> parts)
    {
        List<List<SeenPart>> things = [];
        foreach (IGrouping<Body?, SeenPart> moving in parts.GroupBy(static part => FindBody(part.Renderer)))
        {
            List<List<SeenPart>> its = [];
            foreach (SeenPart part in moving)
            {
                List<List<SeenPart>> touching = its.FindAll(thing => thing.Exists(other => other.Room.Intersects(part.Room)));
                its.RemoveAll(touching.Contains);
                its.Add([part, .. touching.SelectMany(static thing => thing)]);
            }

            things.AddRange(its);
        }

        return things;
    }

    /// <summary>Also one that has just ended.</summary>
    private static Body? FindBody(Renderer part)
    {
        Body? body = null;
        for (Transform? place = part.Transform; place != null && body == null; place = place.Parent)
        {
            body = place.SceneObject.Components.OfType<Body>().FirstOrDefault();
        }

        return body;
    }

    /// <summary>When and where something was last switched on or off, and what it left behind.</summary>
    private sealed class Switching
    {
        public float At { get; set; } = float.NegativeInfinity;
        public Vector3 Place { get; set; }

        /// <summary>How often, each time a moment after the last.</summary>
        public int InARow { get; set; }
        public SceneObject? Image { get; set; }

        /// <summary>When it came back; nothing if it was gone for longer.</summary>
        public float SizeOfImage { get; set; }
    }
}
