/*
 * Builds a contact sheet from the particle effects found as fields of Particles, so that a new
 * public static field of type SceneObject joins it without a change here. Each effect is played
 * afresh for each moment, on a bare stand that Play spawns it under.
 */
using Bravonauts.Content.Effects;

namespace Sheets;

/// <summary>Each ready effect at several moments, over a floor on which it can bounce.</summary>
internal static class EffectSheet
{
    private static readonly float[] Moments = [0.08f, 0.25f, 0.5f, 0.9f, 1.5f];

    /// <summary>
    /// Moments has to stay above this field: static fields are set in the order they are written,
    /// and this one reads it.
    /// </summary>
    public static readonly ContactSheet Sheet = new("Effects", [.. typeof(Particles).GetFields()
        .Where(field => field.FieldType == typeof(SceneObject))
        .Select(field => (SceneObject)field.GetValue(null)!)
        .SelectMany(effect => Moments.Select(moment => Show(effect, moment)))])
    {
        // Two effects share a row, each with its five moments next to each other.
        Columns = Moments.Length * 2,
        Size = 200,
        Height = 3,
    };

    private static Exhibit Show(SceneObject effect, float moment) => new($"{effect.Name} {moment}", MakeStand, Seconds: moment)
    {
        IsOnTable = true,
        Pose = stand => Play(effect, stand),
    };

    private static SceneObject MakeStand()
    {
        var stand = new SceneObject("Stand");
        stand.Add<BoxCollider>().Size = new Vector3(20, 0.01f, 20);
        return stand;
    }

    /// <summary>Jets, which go on until they are stopped, from the left.</summary>
    private static void Play(SceneObject effect, SceneObject stand)
    {
        bool isJet = effect.Get<ParticleSystem>()!.loops;
        effect.Spawn(isJet ? new Vector3(-1.5f, 1.2f, 0) : new Vector3(0, 0.35f, 0),
            isJet ? Rotations.FromEuler(0, 90, 0) : Quaternion.Identity, stand.Transform);
    }
}
