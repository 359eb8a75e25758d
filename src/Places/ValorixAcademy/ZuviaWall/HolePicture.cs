using System.Runtime.CompilerServices;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Cuts a pose out of a sheet: limb by limb, so that the hole follows when a pose changes.</summary>
internal static class HolePicture
{
    /// <summary>Of the sheet, in units. It stands on the middle of its lower edge.</summary>
    public static readonly Vector2 Size = new(3.7f, 3.2f);

    private const float DotsPerUnit = 96;
    private const float DotsPerUnitOfSticker = 60;

    /// <summary>Between her and the edge.</summary>
    private const float Room = 0.075f;
    private const float Rim = 0.07f;

    /// <summary>The sheet without her.</summary>
    public static Sprite Hole(string name, Color color, Pose pose)
    {
        Color light = Color.Lerp(color, Color.White, 0.22f);
        Sprite hole = Draw($"{name} hole", DotsPerUnit, pose, (at, away) =>
        {
            Vector2 fromNavel = at - new Vector2(0, 1.2f);
            float ray = MathF.Atan2(fromNavel.Y, fromNavel.X) / MathF.Tau * 16;
            float isRay = Math.Clamp((MathF.Abs(ray - MathF.Round(ray)) - 0.25f) * 30 * fromNavel.Length() + 0.5f, 0, 1);
            return Color.Lerp(Bright.Cream, Color.Lerp(color, light, isRay), Math.Clamp((away - Rim) * DotsPerUnit, 0, 1))
                .WithAlpha(Math.Clamp(away * DotsPerUnit, 0, 1));
        });

        // With its dots, which take so long that the wall mustn't wait for them.
        var cut = new Texture(hole.Texture.Name, hole.Texture.Width, hole.Texture.Height, hole.Texture.Pixels);
        return new Sprite(cut, pivot: new Vector2(0.5f, 0), pixelsPerUnit: DotsPerUnit);
    }

    /// <summary>What was cut out, in white: the edge of a sticker.</summary>
    public static Sprite Sticker(string name, Pose pose) =>
        Draw($"{name} sticker", DotsPerUnitOfSticker, pose,
            static (_, away) => Color.White.WithAlpha(Math.Clamp((0.03f - away) * DotsPerUnitOfSticker, 0, 1)));

    /// <param name="colorAt">By the place on the sheet, and how far that is from the edge of the hole.</param>
    private static Sprite Draw(string name, float dotsPerUnit, Pose pose, Func<Vector2, float, Color> colorAt)
    {
        Limb[] limbs = [.. LimbsIn(pose)];
        Texture picture = Dots.Picture(name, (int)(Size.X * dotsPerUnit), (int)(Size.Y * dotsPerUnit), place =>
        {
            Vector2 at = (place - new Vector2(0.5f, 0)) * Size;
            return colorAt(at, DistanceTo(limbs, at) - Room);
        });
        return new Sprite(picture, pivot: new Vector2(0.5f, 0), pixelsPerUnit: dotsPerUnit);
    }

    /// <summary>Asked for every dot, and mostly when a place is played for the first time.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static float DistanceTo(Limb[] limbs, Vector2 place)
    {
        float nearest = float.PositiveInfinity;
        foreach (Limb limb in limbs)
        {
            nearest = MathF.Min(nearest, limb.DistanceTo(place));
        }

        return nearest;
    }

    /// <summary>As seen by the child, whom she faces.</summary>
    private static IEnumerable<Limb> LimbsIn(Pose pose)
    {
        Figure zuvia = Heroes.Zuvia;
        IReadOnlyDictionary<string, Transform> bones = Skeleton.Build(new SceneObject("Posing").Transform);
        foreach ((string bone, Transform joint) in bones)
        {
            joint.LocalPosition += pose.MoveOf(bone);
            joint.LocalRotation = Rotations.FromEuler(pose.TurnOf(bone));
        }

        yield return Part(Skeleton.Head, new(0, 0.2f, 0), new(0, 0.32f, 0), 0.27f);
        yield return Part(Skeleton.Head, new(0, 0.5f, 0), new(0, 1.02f, 0), 0.1f);
        yield return Part(Skeleton.Chest, new(0, 0.3f, 0), new(0, 0, 0), 0.17f);
        yield return Part(Skeleton.Chest, new(-0.07f, -0.18f, 0), new(0.07f, -0.18f, 0), 0.2f);
        foreach (string side in (string[])["Left", "Right"])
        {
            foreach (Limb limb in Joined(side))
            {
                yield return limb;
            }
        }

        IEnumerable<Limb> Joined(string side)
        {
            yield return Bone("Arm" + side, "Forearm" + side, 0.1f);
            yield return Bone("Forearm" + side, "Hand" + side, 0.1f);
            yield return Part("Hand" + side, default, default, 0.13f);
            yield return Bone("Leg" + side, "Shin" + side, 0.09f);
            yield return Bone("Shin" + side, "Foot" + side, 0.09f);
            yield return Part("Foot" + side, new(0, 0, 0), new(0, -0.05f, 0), 0.12f);
        }

        Limb Bone(string from, string to, float radius) => new(Seen(bones[from].Position), Seen(bones[to].Position), radius * zuvia.Size);

        Limb Part(string bone, Vector3 from, Vector3 to, float radius) => new(
            Seen(Vector3.Transform(from, bones[bone].WorldMatrix)), Seen(Vector3.Transform(to, bones[bone].WorldMatrix)), radius * zuvia.Size);

        Vector2 Seen(Vector3 place) => new Vector2(-place.X, place.Y) * zuvia.Size;
    }

    private readonly record struct Limb(Vector2 From, Vector2 To, float Radius)
    {
        public float DistanceTo(Vector2 place)
        {
            Vector2 way = To - From;
            float share = Math.Clamp(Vector2.Dot(place - From, way) / MathF.Max(way.LengthSquared(), 1e-6f), 0, 1);
            return Vector2.Distance(place, From + way * share) - Radius;
        }
    }
}
