namespace Bravonauts.Places.Street;

/// <summary>Each touch sends a sweet on its way to the kettle.</summary>
internal sealed class SweetMachine : Component, IPointerDownHandler
{
    /// <summary>More would hide the maze.</summary>
    private const int MostAtOnce = 5;

    /// <summary>Where the sweets bounce, from the machine's mouth to the kettle.</summary>
    public Vector3[] way = [];
    [Required] public ChocolateKettle? kettle;

    private readonly List<HoppingSweet> underWay = [];
    private int color;

    public void OnPointerDown(PointerData data) => Send();

    private void Send()
    {
        underWay.RemoveAll(static sweet => !sweet.Exists());
        if (underWay.Count < MostAtOnce)
        {
            underWay.Add(HoppingSweet.Add(SceneObject.Scene!, color, way, kettle!));
            color = (color + 1) % HoppingSweet.Colors.Length;
        }
    }
}
