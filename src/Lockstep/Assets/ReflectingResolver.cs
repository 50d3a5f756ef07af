using System.Reflection;
using Newtonsoft.Json.Serialization;

namespace Gorvash.Lockstep;

/// <summary>
/// Makes the JSON library access members by reflection. By default it compiles a small method for each member of each class that it
/// meets, which takes time at every start of a program.
/// </summary>
public class ReflectingResolver : DefaultContractResolver
{
    protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);

    protected override JsonObjectContract CreateObjectContract(Type type)
    {
        var contract = base.CreateObjectContract(type);
        if (contract.DefaultCreator is not null) contract.DefaultCreator = () => Activator.CreateInstance(type, nonPublic: true)!;
        return contract;
    }
}
