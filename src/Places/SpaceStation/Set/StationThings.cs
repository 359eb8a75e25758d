using Bravonauts.Everyday;

namespace Bravonauts.Places.SpaceStation;

/// <summary>What hangs below the ceiling along the station, and how much may lie about; the garden has lamps of its own.</summary>
internal static class StationThings
{
    private const float Ceiling = 6.5f;

    private static readonly Model LampLook = new("Station lamp", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Rod(new Vector3(0, 0.45f, 0), new Vector3(0, 3, 0), 0.05f, StationLook.Cream);
        make.Turned([new(0, 0), new(0.62f, 0), new(0.56f, 0.2f), new(0.2f, 0.48f), new(0, 0.5f)], default, StationLook.Coral, sides: 22);
        make.Finish = Finish.Glowing;
        make.Turned([new(0, -0.13f), new(0.34f, -0.1f), new(0.5f, 0.02f), new(0, 0.02f)], default, Calm.LampLight, sides: 20);
    });

    /// <summary>Out of reach, but not of a finger.</summary>
    public static IReadOnlyList<SceneObject> AddLamps(Scene scene) => [.. ((float[])[-11.8f, -7.4f, -3.2f, 5.6f, 10, 14.4f]).Select(x =>
    {
        SceneObject place = scene.Create("Place for a lamp", new Vector3(x, Ceiling - 0.35f, 3.4f));
        LampLook.Make(place.Transform).AnswerTouch("sfx_Zbv_lightSwitch", swing: 14);
        return place;
    })];

    /// <summary>There is always more where these come from, so the oldest ones go.</summary>
    public static void KeepFew(Scene scene)
    {
        foreach ((Trait kind, int most) in new[] { (StationTraits.LabBrick, 7), (StationTraits.LabToy, 7), (StationTraits.Plant, 4) })
        {
            scene.Create($"Old things: {kind.Name}").Add<DestroyActorQueueActivity>(it =>
            {
                (it.objLimit, it.actorSourceObject) = (most, scene.SourceOf(kind, Traits.Idle));
                it.mappings = [new() { destructionParticle = Particles.DustPuff.Get<ParticleSystem>() }];
            });
        }
    }
}
