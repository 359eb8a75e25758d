namespace Bravonauts.Commanded;

/// <summary>
/// Something that a figure was told to do. What takes time looks at every step whether it still holds:
/// <c>Order order = figure.BeginOrder(); while (order.IsCurrent) { …; yield return null; }</c>
/// </summary>
/// <param name="Flight">Which flight of the figure it is, or followed; see <see cref="Puppet.EndFlight"/>.</param>
public readonly record struct Order(Puppet Figure, int Number, int Flight)
{
    /// <summary>Nothing newer has come.</summary>
    public bool IsCurrent => Figure.aiCoroutineID == Number;
}
