namespace Bravonauts.Backdrops;

/// <summary>Gives an animator a new random number whenever a state begins, so that it can choose between variants.</summary>
public sealed class AnimatorRandomSeed(string propertyName = "randomSeed") : StateHook
{
    private readonly AnimatorName property = propertyName;

    public override void OnEnter(Animator animator, StateInfo state) => animator.SetFloat(property, Rng.Range(0f, 1));
}
