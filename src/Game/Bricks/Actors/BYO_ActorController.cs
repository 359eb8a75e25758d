using Bravonauts.Casting;

namespace Bravonauts.BrickBuilding;

/// <summary>Keeps the building grid in step with those who stand on the bricks.</summary>
public sealed class BYO_ActorController : Component
{
    private BYO_Settings settings = null!;

    public void Setup(BYO_Settings newSettings) => settings = newSettings;

    public void CalculateWhetherMonoSnapPegsCanSnap() { }

    public void UnpegActor(IActor actor) { }
}
