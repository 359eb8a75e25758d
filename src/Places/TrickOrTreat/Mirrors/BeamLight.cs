namespace Bravonauts.Places.TrickOrTreat;

/// <summary>All parts of the beam, for those who feel its light.</summary>
public sealed class BeamLight : Component
{
    /// <summary>All but the one that comes from the lamp.</summary>
    [Required] public List<Beam> beams = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>The part of the beam that the child sees on this place, if there is one.</summary>
    public Beam? On(Vector3 place, float radius)
    {
        Vector3 eye = mainCamera.Transform.Position;
        Vector3 seen = eye + (place - eye) * ((Beam.Depth - eye.Z) / (place.Z - eye.Z));
        foreach (Beam beam in beams)
        {
            if (beam.Reach > 0 && Vector3.Distance(Nearest(beam, seen), seen) < radius)
            {
                return beam;
            }
        }

        return null;
    }

    public static Vector3 Nearest(Beam beam, Vector3 place)
    {
        Vector3 way = beam.End - beam.Origin;
        return beam.Origin + way * Math.Clamp(Vector3.Dot(place - beam.Origin, way) / way.LengthSquared(), 0, 1);
    }
}
