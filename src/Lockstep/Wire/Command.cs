namespace Gorvash.Lockstep;

/// <summary>Something a player asks of the match that is too rare or too large for the input of every tick.</summary>
public abstract class Command
{
    /// <summary>Writes or reads the payload, in wire order.</summary>
    public abstract void Serialize(BitStream stream);
}

/// <summary>Commands on the wire: one byte for the class, counted from 1 in the ruleset's order, then the payload.</summary>
public sealed class CommandCodec(IEnumerable<Type> commands)
{
    readonly Type[] _types = [.. commands];

    public byte[] Encode(Command command)
    {
        int number = Array.IndexOf(_types, command.GetType()) + 1;
        if (number == 0)
            throw new ArgumentException($"{command.GetType().Name} is no command of this match: list it in the ruleset.", nameof(command));

        var stream = BitStream.Writer();
        stream.WriteBits((uint)number, 8);
        command.Serialize(stream);
        return stream.ToArray();
    }

    /// <summary>Throws a `WireException` unless the bytes are exactly one known command.</summary>
    public Command Decode(byte[] bytes)
    {
        if (bytes.Length > BitStream.DefaultCapacity) throw new WireException($"{bytes.Length} bytes are too long for a command.");

        var stream = BitStream.Reader(bytes);
        int number = (int)stream.ReadBits(8);
        if (number < 1 || number > _types.Length) throw new WireException($"Command number {number} is unknown.");

        var command = (Command)Activator.CreateInstance(_types[number - 1])!;
        command.Serialize(stream);
        stream.ExpectEnd();
        return command;
    }
}
