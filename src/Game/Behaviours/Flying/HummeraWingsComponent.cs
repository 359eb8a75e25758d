using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Lets the wings' own animator beat as fast as their owner flies.</summary>
public sealed class HummeraWingsComponent : Component, IHummeraWingsComponent
{
    [Required] public Animator? wingsAnimator;
    public string flyingBoolName = "isFlying";
    public string flapBlendFloatName = "FlappingBlend";

    /// <summary>Units a second: faster than then they don't beat.</summary>
    public float fullFlappingFlightSpeed = 10;

    private readonly ObservableValue<bool> isActive = new();

    public void SetIsFlying(bool flying)
    {
        isActive.Value = flying;
        wingsAnimator!.SetBool(flyingBoolName, flying);
    }

    protected override void OnStart()
    {
        // Pictures have wings, too, and nobody who could fly.
        if (Get<IAnchoringComponent>() is { } anchoring)
        {
            isActive.While(() => anchoring.GetPostionStream("default").Pairwise()).Subscribe(Beat).AddTo(this);
        }
    }

    private void Beat((Vector3 Before, Vector3 Now) way)
    {
        if (Time.Delta > 0)
        {
            wingsAnimator!.SetFloat(flapBlendFloatName,
                Math.Clamp(Vector3.Distance(way.Before, way.Now) / Time.Delta / fullFlappingFlightSpeed, 0, 1));
        }
    }
}
