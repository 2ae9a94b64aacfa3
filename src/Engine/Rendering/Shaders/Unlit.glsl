// Shows its texture and colours as they are, on meshes.
uniform vec4 _Color;
uniform sampler2D _MainTex;
uniform vec4 _MainTex_Place;
uniform sampler2D _Cutout;
uniform vec4 _Cutout_Place;

#ifdef VERTEX
out vec4 tint;
out vec2 uv;
out vec2 cutUv;
out vec3 world;

void main()
{
    vec3 normal;
    place(world, normal);
    tint = Color * _Color;
    uv = Uv * _MainTex_Place.xy + _MainTex_Place.zw;
    cutUv = Uv * _Cutout_Place.xy + _Cutout_Place.zw;
    gl_Position = toPicture(world);
}
#else
in vec4 tint;
in vec2 uv;
in vec2 cutUv;
in vec3 world;

void main()
{
    Result = texture(_MainTex, uv) * tint;
    Result.a *= texture(_Cutout, cutUv).r;
}
#endif
