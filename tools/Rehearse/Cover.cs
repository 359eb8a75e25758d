using System.Numerics;

namespace Rehearsals;

/// <summary>What hides from the child how a thing comes or goes: flashes and curtains, clouds, and whatever stands before it.</summary>
internal sealed class Cover(Camera eye)
{
    private const int FramesBetweenLooksForVeils = 10;
    private const float Dense = 0.5f;

    /// <summary>Right before the camera.</summary>
    private const string Darkness = "Darkness";
    private const float AlmostAll = 0.97f;

    /// <summary>Of the thing.</summary>
    private const float CloudShare = 0.3f;
    private const int Side = 5;

    private readonly List<ParticleSystem> clouds = [];
    private List<Image> veils = [];
    private long veiledIn = -2;

    /// <summary>The whole picture is, or was until now.</summary>
    public bool IsVeiled => Time.Frame - veiledIn <= 1;

    public void Look(Stage stage)
    {
        clouds.Clear();
        foreach (Renderer renderer in stage.Get<Visibility>().RendererSpan)
        {
            if (renderer is ParticleSystem { Count: > 0, IsSeen: true } cloud)
            {
                clouds.Add(cloud);
            }
            else if (renderer is SpriteRenderer { color.A: > Dense, IsSeen: true } && renderer.SceneObject.Name == Darkness)
            {
                veiledIn = Time.Frame;
            }
        }

        if (Time.Frame % FramesBetweenLooksForVeils == 0)
        {
            veils = [.. SceneCast.All(stage).SelectMany(static found => found.GetAll<Image>())
                .Where(static image => image.ShownSprite == null && image.Box.LocalRect.Height >= Screen.Height)];
        }

        // Curtains have two halves.
        float veiled = veils.Where(static veil => veil is { IsDestroyed: false, IsOn: true, color.A: > Dense })
            .Sum(static veil => veil.Box.LocalRect.Width * veil.Transform.LocalScale.X);
        if (veiled >= stage.Get<Screen>().Width * AlmostAll)
        {
            veiledIn = Time.Frame;
        }
    }

    /// <param name="counts">What has come in the same moment hides nothing.</param>
    public bool Hides(Sighting seen, Predicate<MeshRenderer> counts) => IsBefore(seen.Room, counts) || IsCloudBefore(seen.Place, seen.Size);

    private bool IsBefore(Bounds room, Predicate<MeshRenderer> counts)
    {
        Vector3 aside = room.Extents * 0.6f;
        ReadOnlySpan<Vector3> points =
        [
            room.Center, room.Center + aside, room.Center - aside,
            room.Center + aside * new Vector3(-1, 1, 1), room.Center + aside * new Vector3(1, -1, 1),
        ];
        return eye.Stage.Get<Visibility>().CountSeen(eye, points, fewest: 2, counts) == 0;
    }

    /// <summary>Asks so many points of a thing whether a particle lies on them.</summary>
    private bool IsCloudBefore(Vector2 place, float size)
    {
        var shape = new Vector2(eye.Aspect, 1);
        Vector2 corner = place * shape - new Vector2(size / 2);
        Span<bool> isHidden = stackalloc bool[Side * Side];
        foreach (ParticleSystem cloud in clouds)
        {
            foreach (ref readonly Particle particle in cloud.Particles)
            {
                Vector3 seen = eye.WorldToViewport(cloud.PlaceOf(particle));
                float radius = particle.Size * (cloud.sizeOverLife?.Evaluate(particle.LifeShare) ?? 1) / eye.HalfSizeAt(seen.Z).Y / 4;
                for (int i = 0; i < isHidden.Length; i++)
                {
                    Vector2 point = corner + new Vector2(i % Side + 0.5f, i / Side + 0.5f) * size / Side;
                    isHidden[i] |= Vector2.Distance(point, seen.XY() * shape) < radius;
                }
            }
        }

        return isHidden.Count(true) >= CloudShare * Side * Side;
    }
}
