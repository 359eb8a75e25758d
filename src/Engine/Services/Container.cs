using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// Services by type, or by type and id. The app has one container, and each scene has a child of it
/// that sees the app's services too.
/// </summary>
public sealed class Container
{
    private readonly Container? parent;
    private readonly string name;
    private readonly Dictionary<(Type Service, object? Id), Binding> bindings = [];

    internal Container(Container? parent, string name)
    {
        this.parent = parent;
        this.name = name;
        Bind(this);
    }

    /// <summary>
    /// Offers a service. A second one of the same kind in the same container is reported and not taken,
    /// unless both are equal.
    /// </summary>
    public void Bind<T>(T service, object? id = null) where T : notnull => Bind(typeof(T), service, id);

    public void Bind(Type type, object service, object? id = null)
    {
        if (!bindings.TryGetValue((type, id), out Binding? existing))
        {
            bindings.Add((type, id), new Binding(service));
            return;
        }

        if (!Equals(existing.Peek, service))
        {
            Log.Error($"{Describe(type, id)} is offered twice in {name}: by {existing.Peek ?? "a factory"} and by {service}. The first one holds.");
        }
    }

    /// <summary>Offers a service that is made when it is first asked for, and only once.</summary>
    public void BindLazily<T>(Func<Container, T> make, object? id = null) where T : class
    {
        if (!bindings.TryAdd((typeof(T), id), new Binding(make)))
        {
            Log.Error($"{Describe(typeof(T), id)} is offered twice in {name}. The first one holds.");
        }
    }

    /// <summary>The service, or none.</summary>
    public T? Get<T>(object? id = null) => TryGet(typeof(T), id, out object? found) ? (T)found : default;

    public T Require<T>(object? id = null) =>
        TryGet(typeof(T), id, out object? found)
            ? (T)found : throw new InvalidOperationException($"Nobody offers {Describe(typeof(T), id)} in {name}.");

    public bool TryGet(Type type, object? id, [NotNullWhen(true)] out object? service)
    {
        for (Container? at = this; at != null; at = at.parent)
        {
            if (at.bindings.TryGetValue((type, id), out Binding? binding))
            {
                service = binding.Value(at);
                return true;
            }
        }

        service = null;
        return false;
    }

    /// <summary>Fills the marked members of any object.</summary>
    public void Inject(object target)
    {
        foreach (InjectedMember member in InjectedMember.Of(target.GetType()))
        {
            try
            {
                member.Fill(target, this);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, target);
            }
        }
    }

    /// <summary>
    /// Makes a plain object. Its constructor gets the arguments, matched by type and in order, and the rest
    /// from this container; then its marked members are filled.
    /// </summary>
    public T Create<T>(params ReadOnlySpan<Argument> arguments) where T : class => (T)Create(typeof(T), arguments);

    public object Create(Type type, params ReadOnlySpan<Argument> arguments)
    {
        object made = ObjectMaker.Of(type).Make(this, arguments);
        Inject(made);
        return made;
    }

    public override string ToString() => name;

    internal static string Describe(Type type, object? id) => id == null ? type.Name : $"{type.Name} \"{id}\"";

    private sealed class Binding
    {
        private readonly Func<Container, object>? make;
        private object? value;

        public Binding(object value) => this.value = value;

        public Binding(Func<Container, object> make) => this.make = make;

        public object? Peek => value;

        public object Value(Container container) => value ??= make!(container);
    }
}
