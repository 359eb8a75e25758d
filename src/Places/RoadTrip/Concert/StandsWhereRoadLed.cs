namespace Bravonauts.Places.RoadTrip;

/// <summary>Round the stage lies the landscape through which one has just come.</summary>
internal sealed class StandsWhereRoadLed : Component
{
    [Required] public MeshRenderer? field;

    /// <summary>One for each of <see cref="Landscapes.All"/>.</summary>
    [Required] public List<SceneObject> horizons = [];

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage storage = null!;

    protected override void OnEnable()
    {
        storage.Read(PoabModuleController.ActiveBiome, out Trait? latest);
        int here = Math.Max(0, Landscapes.All.ToList().FindIndex(land => land.Trait == latest));
        for (int i = 0; i < horizons.Count; i++)
        {
            horizons[i].SetActive(i == here);
        }

        RoadLandscape land = Landscapes.All[here];
        field!.Overrides.SetColor("_Color", Color.Lerp(land.Ground, land.Road, 0.5f));
    }
}
