using Bravonauts.Handling;

namespace Bravonauts.Content.Effects;

/// <summary>What flies up from snow is white, and from a wooden floor it is dust.</summary>
public sealed class ColoredLikeGround : Component
{
    /// <summary>By how steps sound there. Elsewhere the particles keep their own.</summary>
    public Dictionary<string, Gradient> colors = [];

    protected override void OnWake()
    {
        if (SceneObject.Scene?.FindAll<SoundsUnderfoot>() is [var ground, ..] && colors.TryGetValue(ground.stepSoundGroup, out Gradient? own))
        {
            Get<ParticleSystem>()!.startColors = own;
        }
    }
}
