using Bravonauts.Content.Animation;

namespace Bravonauts.Content.Figures;

/// <summary>Tells the animator beside it in which manner this figure jumps, swings and falls.</summary>
public sealed class OwnManner : Component
{
    public Manner manner;

    protected override void OnEnable() => Get<Animator>()!.SetFloat(Manners.Parameter, (float)manner);
}
