namespace Bravonauts.Places.Street;

/// <summary>Each touch sends a sweet on its way to the kettle. If nobody touches it for long, it shows what it can do.</summary>
internal sealed class SweetMachine : Component, IPointerDownHandler
{
    /// <summary>More would hide the maze.</summary>
    private const int MostAtOnce = 5;
    private const float SecondsOfPatience = 20;

    /// <summary>Where the sweets bounce, from the machine's mouth to the kettle.</summary>
    public Vector3[] way = [];
    [Required] public ChocolateKettle? kettle;

    private readonly List<HoppingSweet> underWay = [];
    private Renderer look = null!;
    private float waited;
    private int color;

    public void OnPointerDown(PointerData data) => Send();

    protected override void OnStart() => look = Get<Renderer>()!;

    protected override void OnUpdate()
    {
        if (look.IsSeen && (waited += Time.Delta) > SecondsOfPatience)
        {
            Get<AnswersTouch>()!.Answer();
            Send();
        }
    }

    private void Send()
    {
        waited = 0;
        underWay.RemoveAll(static sweet => !sweet.Exists());
        if (underWay.Count < MostAtOnce)
        {
            underWay.Add(HoppingSweet.Add(SceneObject.Scene!, color, way, kettle!));
            color = (color + 1) % HoppingSweet.Colors.Length;
        }
    }
}
