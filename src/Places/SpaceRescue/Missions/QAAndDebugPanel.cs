namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// For grown-ups who want to see a certain mission: the next ones in turn. Whichever is tapped comes first.
/// The console's command "missions" shows and hides it.
/// </summary>
internal sealed class QAAndDebugPanel : Component
{
    [Required] public OrderedGameObjectActivator? missionsAndEventsActivator;
    public List<Button> thubsGOs = [];

    public static void AddTo(Scene scene, OrderedGameObjectActivator missions)
    {
        // Until each of the longer list has been named once, in turn with the others.
        int rows = 2 * Math.Max(missions.orderedMissionsGameObjects.Count, missions.orderedEncountersGameObjects.Count);
        var board = new TuningPanel(scene, "missions", rows);
        missions.debugPanel = board.SceneObject.Add<QAAndDebugPanel>(it =>
        {
            it.missionsAndEventsActivator = missions;
            it.thubsGOs = [.. Enumerable.Range(0, rows).Select(_ => board.AddButton("Mission"))];
        });
    }

    public void UpdatePanel()
    {
        List<SceneObject> coming = missionsAndEventsActivator!.GetOrderedListOfGameObjects();
        for (int i = 0; i < thubsGOs.Count; i++)
        {
            thubsGOs[i].SceneObject.SetActive(i < coming.Count);
            if (i < coming.Count)
            {
                thubsGOs[i].GetInChildren<Label>()!.text = coming[i].Name;
            }
        }
    }

    protected override void OnStart()
    {
        for (int i = 0; i < thubsGOs.Count; i++)
        {
            int number = i;
            thubsGOs[i].onClick.Listen(() =>
                missionsAndEventsActivator!.SetNextActiveGO(missionsAndEventsActivator.GetOrderedListOfGameObjects()[number]));
        }
    }

    protected override void OnEnable() => UpdatePanel();
}
