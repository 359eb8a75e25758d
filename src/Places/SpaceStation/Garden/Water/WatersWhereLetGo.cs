using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Small hands put the can right onto the plant, and let go. Then it does the rest by itself.</summary>
internal sealed class WatersWhereLetGo : Component
{
    [Required] public WatersByItself? can;
    public List<(PlantMapping Plants, IActorSource LetGo)> beds = [];

    protected override void OnStart()
    {
        foreach ((PlantMapping plants, IActorSource letGo) in beds)
        {
            letGo.Actors.Subscribe(actor =>
            {
                if (plants.Plant.Value is { CurrentNeed.Value: PlantNeed.Water } thirsty)
                {
                    can!.Water(actor, thirsty);
                }
            }).AddTo(this);
        }
    }
}
