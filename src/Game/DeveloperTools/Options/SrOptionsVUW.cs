using System.ComponentModel;
using Quillory.DebugWindow;

namespace Bravonauts.DeveloperTools;

/// <summary>
/// Options that hold for the whole app: a place for a property that somebody wants to change while it runs. There are none at present.
/// </summary>
public sealed class SrOptionsVUW : INotifyPropertyChanged
{
    private PropertyChangedEventHandler? standardHandlers;

    /// <summary>Hears of a changed option before those who listen in the standard way.</summary>
    public event Action<object, string>? PropertyChanged;

    event PropertyChangedEventHandler? INotifyPropertyChanged.PropertyChanged
    {
        add => standardHandlers += value;
        remove => standardHandlers -= value;
    }

    /// <summary>Nothing until the first scene has loaded.</summary>
    public static SrOptionsVUW? Current => Stage.Current.Get<Holder>().Options;

    public static void OnStartup()
    {
        var options = new SrOptionsVUW();
        Stage.Current.Get<Holder>().Options = options;
        Stage.Current.Get<OptionContainers>().Add(options);
    }

    /// <summary>For the properties: each tells when it was changed by code.</summary>
    internal void OnPropertyChanged(string propertyName)
    {
        PropertyChanged?.Invoke(this, propertyName);
        standardHandlers?.Invoke(this, new PropertyChangedEventArgs(propertyName));
    }

    [AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
    public sealed class DisplayNameAttribute(string displayName) : Attribute, ICustomName
    {
        public string Name => displayName;
    }

    [AttributeUsage(AttributeTargets.Property)]
    public sealed class IncrementAttribute(double increment) : Attribute, INumberStep
    {
        public double Step => increment;
    }

    [AttributeUsage(AttributeTargets.Property)]
    public sealed class NumberRangeAttribute(double min, double max) : Attribute, ISliderConfig
    {
        public float Min => (float)min;

        public float Max => (float)max;
    }

    [AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
    public sealed class SortAttribute(int priority) : Attribute, ISortPriority
    {
        public int Priority => priority;
    }

    private sealed class Holder : StageSystem
    {
        public SrOptionsVUW? Options { get; set; }
    }
}
