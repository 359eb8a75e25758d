using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>What a special brick does.</summary>
public interface ISpecialBrickInteraction
{
    /// <summary>Shows now and then that there is something to find out.</summary>
    void DoPrompt();

    void DoTap();
}

/// <summary>Hands taps on to the special brick beside it, and lets it call for attention now and then.</summary>
public sealed class SpecialBrickTapAndPrompt : Component
{
    /// <summary>What a finger taps; its own object if it is not set.</summary>
    public SceneObject? clickSensor;

    /// <summary>From one prompt to the next, in whole seconds: drawn once, below the second number.</summary>
    public (int Least, int Below) promptInterval = (10, 15);

    /// <summary>Further taps within this time are overheard.</summary>
    public float tapCooldown = 0.5f;

    protected override void OnStart()
    {
        ISpecialBrickInteraction specialBrick = Get<ISpecialBrickInteraction>()!;
        (clickSensor ?? SceneObject).Taps().ThrottleFirst(tapCooldown, GameTime.Real).Subscribe(_ => specialBrick.DoTap()).AddTo(this);
        Every.Seconds(Rng.Range(promptInterval.Least, promptInterval.Below)).Subscribe(_ => specialBrick.DoPrompt()).AddTo(this);
    }
}
