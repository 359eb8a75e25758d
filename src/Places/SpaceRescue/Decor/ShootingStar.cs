namespace Bravonauts.Places.SpaceRescue;

/// <summary>Each time it crosses the sky it has the next colour, from its head to its tail.</summary>
internal sealed class ShootingStar : Component
{
    /// <summary>One star for each colour.</summary>
    public List<(SceneObject Star, Color Tail)> colorVariants = [];
    [Required] public TrailRenderer? tail1Renderer;

    /// <summary>The colour it had last.</summary>
    public int pointer;

    protected override void OnEnable()
    {
        pointer = (pointer + 1) % colorVariants.Count;
        for (int i = 0; i < colorVariants.Count; i++)
        {
            colorVariants[i].Star.SetActive(i == pointer);
        }

        Color tail = colorVariants[pointer].Tail;
        (tail1Renderer!.startColor, tail1Renderer.endColor) = (tail, tail.WithAlpha(0));
    }
}
