using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Brings a toy to a piece of road that asks for one.</summary>
public interface IByoProvider
{
    void ProvideByo(Transform parent, SceneObject template);
}

/// <summary>Makes toys where nobody sees them, and puts them to their place when they are ready.</summary>
[RunOrder(Start = StartOrder.Hosts)]
public sealed class ByoProvider : Component, IByoProvider, IInstaller
{
    public Vector3 byoSpawnPosition;
    public float spawnDelay = 0.2f;

    public void Install(Container container) => container.Bind<IByoProvider>(this);

    public void ProvideByo(Transform parent, SceneObject template)
    {
        SceneObject toy = template.Spawn(byoSpawnPosition, Quaternion.Identity);
        After.Seconds(spawnDelay).Where(_ => toy.Exists()).Subscribe(_ =>
        {
            if (parent.Exists())
            {
                toy.Transform.Position = parent.Position;
                toy.Transform.SetParent(parent);
            }
            else
            {
                // The piece of road has gone by already.
                toy.Destroy();
            }
        }).AddTo(this);
    }
}

/// <summary>Asks for a toy as soon as its piece of road is there.</summary>
public sealed class ByoRequester : Component
{
    [Required] public SceneObject? template;

    [Inject]
    private readonly IByoProvider provider = null!;

    protected override void OnStart() => provider.ProvideByo(Transform, template!);
}
