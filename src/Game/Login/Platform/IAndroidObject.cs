namespace Game;

/// <summary>An object on the Android side.</summary>
public interface IAndroidObject
{
    void Call(string method, params object[] arguments);

    T Call<T>(string method, params object[] arguments);
}
