namespace Bravonauts.Commanded;

/// <summary>
/// Something that a figure was told to do. What takes time looks at every step whether it still holds:
/// <c>Order order = figure.BeginOrder(); while (order.IsCurrent) { …; yield return null; }</c>
/// </summary>
public readonly record struct Order(Puppet Figure, int Number)
{
    /// <summary>Nothing newer has come.</summary>
    public bool IsCurrent => Figure.aiCoroutineID == Number;
}
