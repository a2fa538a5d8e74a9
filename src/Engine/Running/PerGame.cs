namespace Velmora.Engine;

/// <summary>A static value that ends with its game: the next one in the same process begins with a new one.</summary>
public sealed class PerGame<T>(Func<T> make)
{
    int _game = -1;
    T? _value;

    public T Value
    {
        get
        {
            if (_game != Runtime.Games)
                (_game, _value) = (Runtime.Games, make());
            return _value!;
        }
        set => (_game, _value) = (Runtime.Games, value);
    }
}
