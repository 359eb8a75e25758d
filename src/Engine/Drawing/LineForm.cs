namespace Engine;

/// <summary>Lets a line look otherwise than straight between its points: a rope that sags, a bolt that jags.</summary>
public abstract class LineForm : Component
{
    /// <summary>Called whenever the line is drawn. The list is empty.</summary>
    public abstract void Collect(LineRenderer line, List<StripPoint> strip);
}
